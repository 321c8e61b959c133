using System.Collections.Concurrent;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class SampleTests
{
    public static TheoryData<string> Languages => [.. TranslationDataTests.Languages];

    [Fact]
    public void Every_sample_runs_for_a_minute_without_a_fault() => CheckEverySample((sample, game, faults) =>
    {
        sample.Open(game);
        for (var second = 0; second < 60; second += 10)
        {
            game.Draw();
            faults.UnionWith(game.TextFaults());
            game.Play(seconds: 10);
        }
    });

    [Fact]
    public void Every_sample_says_the_same_each_time_it_is_opened() => CheckEverySample((sample, game, faults) =>
    {
        using var another = new HeadlessGame();
        sample.Open(another);
        var said = another.Labels.Select(label => label.ShownText).ToHashSet();
        sample.Open(game);
        faults.UnionWith(game.Labels.Where(label => !said.Contains(label.ShownText)).Select(label => $"{label} says \"{label.ShownText}\""));
    });

    // The sample is opened again for each language, because many texts are only set at that moment.
    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_sample_has_room_for_every_language(string language) => CheckEverySample((sample, game, faults) =>
    {
        game.Speak(language);
        sample.Open(game);
        faults.UnionWith(game.TextFaults());
    });

    [Fact]
    public void The_words_of_a_hint_stay_beside_its_hand() => CheckEverySample((sample, game, faults) =>
    {
        game.Speak("ko_KR");
        sample.Open(game);
        var hand = Sight.Hands.Single();
        var words = hand.Object.FindAll<Label>().Single().WorldBounds;
        if (Vector2.Distance(words.Centre, hand.Tip) is > 8 and var distance) faults.Add($"They are {distance} away");
    }, "Tutorial: the tab of the fugitives");

    // Switches from Russian to another language, because a single Cyrillic letter then reveals a text that was not updated.
    [Fact]
    public void A_change_of_language_reaches_whatever_is_open_behind_the_settings() => CheckEverySample((sample, game, faults) =>
    {
        game.Speak("ru_RU");
        sample.Open(game);
        if (Shared.Find<GameplayScene>() is not { Loading: false } scene || game.Labels.Any(IsInSettings)) return;
        game.Tap(scene.settingsButton);
        game.Play(seconds: .5);
        if (!game.Labels.Any(IsInSettings)) return;
        game.Tap("Русский");
        game.Back();
        game.Play(seconds: 1);
        faults.UnionWith(game.Labels.Where(label => label.ShownText.Any(IsCyrillic) && MustFollow(label))
            .Select(label => $"{label} still says \"{label.ShownText}\""));

        static bool IsInSettings(Label label) => label.FindAbove<SettingsWindow>() != null;
        static bool IsCyrillic(char letter) => letter is >= 'А' and <= 'я';

        // Only samples show sheets of pictures or cards over the battle, so their texts need not follow.
        static bool MustFollow(Label label) =>
            label.FindAbove<GameplayScene>() != null && label.FindAbove<ChestBonusObject>() == null;
    });

    /// <param name="names">The names of the samples; all by default.</param>
    internal static void CheckEverySample(Action<Sample, HeadlessGame, HashSet<string>> check, params string[] names)
    {
        if (names is []) names = [Environment.GetEnvironmentVariable("SAMPLES") ?? "*"];
        var samples = names.SelectMany(name => Sample.Find(Wiring.Assemblies, name)).ToArray();
        Assert.NotEmpty(samples);
        Assert.Distinct(samples.Select(sample => sample.FileName));

        var faults = new ConcurrentBag<(string Sample, string Text)>();
        Parallel.ForEach(samples, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 + 1 }, sample =>
        {
            foreach (var fault in FaultsOf(sample, check)) faults.Add((sample.Name, fault));
        });
        // A fault in the battle behind a window appears in hundreds of samples, so each fault is listed only once.
        var distinct = faults.Order().DistinctBy(fault => fault.Text);
        Assert.True(faults.IsEmpty, string.Join('\n', distinct.Select(fault => $"{fault.Sample}: {fault.Text}")));
    }

    static HashSet<string> FaultsOf(Sample sample, Action<Sample, HeadlessGame, HashSet<string>> check)
    {
        HashSet<string> faults = [];
        try
        {
            using var game = new HeadlessGame();
            check(sample, game, faults);
        }
        catch (Exception fault)
        {
            faults.Add(fault.ToString());
        }
        return faults;
    }
}
