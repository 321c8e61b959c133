using Vorniks.LocalServices;

namespace Vorniks.Desktop;

/// <summary>The commands that open samples. Each returns the program's exit code.</summary>
static class Samples
{
    public static int Look(Arguments arguments)
    {
        var samples = Find(arguments.Pattern);
        var failures = samples.Count(sample => !TryPhotograph(sample, arguments));
        return samples.Length == 0 || failures > 0 ? 1 : 0;
    }

    public static int Show(Arguments arguments)
    {
        if (Find(arguments.Pattern) is not [var sample, ..]) return 1;
        using var game = new HeadlessGame(setup => setup with { Log = line => Console.Error.WriteLine(line) });
        var title = $"{Playing.Title}: {sample.Name}";
        new GameWindow(game.World) { Title = title, Speed = arguments.Speed, IsPlain = arguments.IsPlain }
            .Run(() => Open(sample, game, arguments.Language));
        return 0;
    }

    static bool TryPhotograph(Sample sample, Arguments arguments)
    {
        try
        {
            using var game = new HeadlessGame();
            Open(sample, game, arguments.Language);
            var photographer = new Photographer(arguments.Width) { IsPlain = arguments.IsPlain };
            for (var frame = 0; frame < arguments.Frames; frame++)
            {
                if (frame > 0) game.Step(arguments.Every);
                photographer.Shoot(game.World);
            }
            var path = Path.GetFullPath(Path.Combine(arguments.Out, arguments.Language ?? "", sample.FileName + ".png"));
            photographer.Save(path);
            Console.WriteLine(path);
            return true;
        }
        catch (Exception fault) when (fault is not NoDisplayException)
        {
            Console.Error.WriteLine($"The sample \"{sample.Name}\" failed: {fault}");
            return false;
        }
    }

    static void Open(Sample sample, HeadlessGame game, string? language)
    {
        game.World.Enter();
        if (language != null) game.Speak(language);
        sample.Open(game);
    }

    static Sample[] Find(string pattern)
    {
        var assemblies = Wiring.ForGame(new() { PlayerFolder = "" }).Assemblies;
        var samples = Sample.Find(assemblies, pattern);
        if (samples.Length > 0) return samples;
        Console.Error.WriteLine($"No sample is called \"{pattern}\". There are:");
        foreach (var sample in Sample.Find(assemblies)) Console.Error.WriteLine($"  {sample.Name}");
        return samples;
    }
}
