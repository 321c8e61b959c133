/*
 * Gives tests of progress a headless game of their own, which xUnit disposes with the test
 * instance after each test. A test calls Start with its player first, then uses the static
 * helpers, which work on the shared managers and so act on the running game.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A game whose player a test describes, and short ways to what the evolution trees and the arena would bring about.</summary>
public abstract class ProgressTest : IDisposable
{
    protected readonly HeadlessGame game = new();

    protected static GameManager Rules => GameManager.Instance;
    protected static InventoryManager Inventory => InventoryManager.Instance;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
    }

    protected void Start(DescribedPlayer player) => player.Plays(game);

    /// <summary>
    /// Writes the node straight into the tree, replacing what was there, with no cost or condition
    /// checked.
    /// </summary>
    protected static void Learn(string node, double value = 1) =>
        EvolutionSkillTreeManager.Instance.allSkills[node] = new() { unlocked = true, allocatedPoints = 1, initialValue = value };

    protected static void GoIdle()
    {
        Learn("Thorns");
        Rules.IncrementPlayTime(21);
    }

    /// <summary>
    /// Sets the tournament but not the game mode, which a test has to change itself.
    /// </summary>
    protected static void JoinTournament(int score = 0, params List<string> rules) => MultiplayerManager.Instance.currentTournament =
        new() { currentScore = score, tournamentModel = { bossModel = "king", rulesList = rules } };

    /// <summary>
    /// Call this before the action; names are added as they are posted.
    /// </summary>
    protected static List<string> Hear(string name)
    {
        List<string> heard = [];
        NotificationCenter.AddObserver(news => heard.Add(news.name), name);
        return heard;
    }

    protected static UpgradableObject Item(string id) => Inventory.GetInventoryEquipment(id)!;

    protected static Gem GemOf(string id) => (Gem)Inventory.GetInventoryItem(id)!;

    /// <summary>Like "0:1x9 1:3x2".</summary>
    protected static string Stacks() =>
        string.Join(' ', Inventory.GetCurrentGems().Select(gem => $"{gem.ItemId}x{gem.stackSize}").Order(StringComparer.Ordinal));
}
