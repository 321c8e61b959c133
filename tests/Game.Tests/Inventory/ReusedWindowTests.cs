/*
 * Visits a list of things in two fresh games, once forwards and once backwards, and compares what
 * the window in front shows for each thing. A thing has other predecessors in the second game, so
 * a text or picture left over from one of them makes the two records differ. A test supplies a
 * list and a function that opens its window and reads it with Seen, while
 * ShowsTheSameAfterAnything does the visiting, closing and comparing.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Some windows are kept by the scene and refilled for each thing that they show.</summary>
public sealed class ReusedWindowTests
{
    static readonly string[] Things =
    [
        "Fire Weapon 1", "Extra Weapon 3", "Generic Armor 1", "Water Minion 2", "Water Weapon 4", "kb_artefact", "cc_artefact",
        "skip_levels_artefact",
    ];

    static readonly BonusType[] Gifts = [BonusType.Credits, BonusType.NukeCharge, BonusType.Gold, BonusType.GoldBoost, BonusType.Energy1];

    [Fact]
    public void The_details_of_an_item_show_nothing_of_the_one_before() => ShowsTheSameAfterAnything(Things, (game, id) =>
    {
        Scene.ShowItem(Inventory.GetInventoryItem(id)!);
        game.Play(seconds: 1);
        var facts = Seen(game);
        // Single also checks that exactly one showcase is running. The details are read before and
        // after this tap, so leftovers in either view count.
        game.Tap(Scenes.Root.FindAll<ItemShowcase>().Single(item => item.IsRunning));
        game.Play(seconds: 1);
        return facts + "\nTapped: " + Seen(game);
    });

    [Fact]
    public void The_question_before_a_purchase_shows_nothing_of_the_one_before() => ShowsTheSameAfterAnything(Things, (game, id) =>
    {
        // The price follows from the id, so it is the same in both orders but mostly differs
        // between neighbours: 1300 for "Fire Weapon 1", 1400 for "Extra Weapon 3".
        Scene.equipmentConfirmation.ShowForItem(id, 100 * id.Length, null);
        game.Play(seconds: 1);
        return Seen(game);
    });

    [Fact]
    public void The_aliens_window_shows_nothing_of_the_gift_before() => ShowsTheSameAfterAnything(Gifts, (game, type) =>
    {
        Scene.adPopup.ShowQuestion(BonusObject.Spawn(type, 17));
        game.Play(seconds: 1);
        return Seen(game);
    });

    /// <summary>Checks that each thing looks the same if, in another game, the things are shown in the opposite order.</summary>
    static void ShowsTheSameAfterAnything<T>(T[] things, Func<HeadlessGame, T, string> show) where T : notnull
    {
        var (there, back) = (Visit(things), Visit([.. things.Reverse()]));
        Assert.All(things, thing => Assert.Equal(there[thing], back[thing]));

        Dictionary<T, string> Visit(T[] order)
        {
            using var game = new HeadlessGame(A.Player(credits: 1000, level: 40, items: [("Fire Weapon 1", 7), ("kb_artefact", 2)]));
            InventoryScreen.Instance.OnShowWeapons();
            game.Play(seconds: 1);
            Dictionary<T, string> seen = [];
            foreach (var thing in order)
            {
                seen[thing] = show(game, thing);
                // The window must be gone before the next thing is shown, or Seen could read the
                // old one.
                game.Back();
                game.Play(seconds: 1);
            }
            return seen;
        }
    }

    /// <summary>The texts and the pictures of the window in front.</summary>
    static string Seen(HeadlessGame game)
    {
        // The last running window is taken as the one in front. Colours and greyness are recorded
        // too, so a leftover tint fails the test even if the words are right.
        var window = Scenes.Root.FindAll<Window>().Last(window => window.IsRunning);
        var texts = window.FindAll<Label>().Where(label => label.IsRunning).Select(label => $"{label.ShownText} {label.Colour}");
        var pictures = window.FindAll<Picture>().Where(picture => picture.IsRunning).Select(picture => $"{picture.Sprite} {picture.Grey}");
        return string.Join('\n', texts.Concat(pictures));
    }
}
