namespace Vorniks.LocalServices;

partial class SampleRunner
{
    [Sample("SDK: start")]
    static void AtTheStart(Headless game)
    {
        Scenes.Load(Path);
        game.Step(10);
        Shared.Get<LocalInbox>().Leave("welcome", "Welcome", "The inbox works.", """{"gift":5}""");
        Shared.Get<LocalInbox>().Leave("soup", "Old Soup", "It is still the same soup.");
    }

    [Sample("SDK: tracking", "Tracking")]
    [Sample("SDK: adverts", "Ads")]
    [Sample("SDK: inbox", "Inbox")]
    static void InASection(Headless game, string section)
    {
        AtTheStart(game);
        game.Tap("Set Player ID");
        game.Tap(section);
    }
}
