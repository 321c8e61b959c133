using System.IO.Enumeration;
using System.Reflection;

namespace Vorniks.Engine;

/// <summary>See <see cref="SampleAttribute"/>.</summary>
public sealed class Sample(SampleAttribute mark, MethodInfo method)
{
    public string Name => mark.Name;

    /// <summary>"Store: nothing affordable" becomes "store-nothing-affordable".</summary>
    public string FileName => string.Join('-', string.Concat(Name.Select(c => char.IsLetterOrDigit(c) ? char.ToLowerInvariant(c) : ' '))
        .Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <param name="pattern">May contain * and ?, and is not case-sensitive.</param>
    public static Sample[] Find(IEnumerable<Assembly> assemblies, string pattern = "*") =>
    [
        .. from marked in Marked<SampleAttribute>.In(assemblies)
           where FileSystemName.MatchesSimpleExpression(pattern, marked.Mark.Name)
           orderby marked.Mark.Name
           select new Sample(marked.Mark, marked.Method),
    ];

    /// <summary>Builds the state, and gives its windows time to open.</summary>
    public void Open(Headless game)
    {
        game.World.Enter();
        Shared.Set(new Opening(game));
        var takesGame = method.GetParameters().FirstOrDefault()?.ParameterType == typeof(Headless);
        method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, takesGame ? [game, .. mark.Arguments] : mark.Arguments, null);
        // A sample that steps the game itself has already reached the moment that it wants to show.
        if (takesGame) game.Step();
        else game.Play(seconds: 1);
    }

    /// <summary>The game in which a sample is being opened.</summary>
    public static Headless Game => Shared.Get<Opening>().Game;

    sealed record Opening(Headless Game);
}
