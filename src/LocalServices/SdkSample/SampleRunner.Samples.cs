namespace Vorniks.LocalServices;

partial class SampleRunner
{
    [Sample("SDK: start")]
    static void AtTheStart(Headless game)
    {
        // The player id is made from the install id, and a sample must look the same each time it is opened.
        Preferences.SetText(KSSystemNames.Prefs_InstallId, "12345678-90ab-4cde-8f01-234567890abc");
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
