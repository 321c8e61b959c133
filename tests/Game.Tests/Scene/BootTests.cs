using System.Runtime.CompilerServices;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class BootTests
{
    static GameplayScene? Scene => Shared.Find<GameplayScene>();

    [Fact]
    public void A_new_game_gets_from_the_first_scene_to_the_question_of_consent()
    {
        using var game = new HeadlessGame();
        LoadingScene.Begin();
        Assert.True(game.World.IsLoading);
        game.PlayUntil(() => Scene is { Loading: false }, atMostSeconds: .5);
        Assert.False(game.World.IsLoading);
        Assert.Null(Scenes.Find<LoadingScene>());
        Assert.Null(Scenes.Find<LoadingBar>());
        Assert.NotNull(GDPRScreen.Instance);
    }

    [Fact]
    public void The_battle_is_the_backdrop_again_once_the_terms_are_accepted()
    {
        using var game = new HeadlessGame(A.Player().With(() => Saves.gdprAccepted = false));
        game.Play(seconds: 1);
        game.Tap("Fine by me");
        game.PlayUntil(() => GDPRScreen.Instance == null, atMostSeconds: 2);
        Assert.True(game.World.Backdrop is { ActiveInHierarchy: true });
    }

    [Fact]
    public void A_player_of_an_older_version_gets_the_gift_once()
    {
        using var game = new HeadlessGame(A.Player(tutorialsDone: false).With(() => Game.oldSavePresent = true));
        game.Play(seconds: 1);
        game.Tap("OK");
        Templates.Instantiate<Intro>();
        Assert.Equal(2500, Inventory.totalCredits, .001);
    }

    [Fact]
    public void A_step_that_fails_is_told_and_nothing_is_played_or_saved()
    {
        using var game = new HeadlessGame();
        Templates.Register(new("Hud/InventoryPanels/WeaponScrollView", () => throw new InvalidDataException("broken")));
        LoadingScene.Begin();
        game.Play(seconds: 2);
        Assert.Contains("broken", Assert.Single(game.TakeErrors()));
        Assert.True(game.Sees("could not be loaded"));
        Assert.False(game.World.IsLoading);

        game.Leave(TimeSpan.FromHours(1));
        Assert.Equal(default, Game.minimizeDate);
        game.Tap("Close");
        Assert.True(game.World.WantsToQuit);
    }

    [Fact]
    public void Every_shared_window_can_be_made_and_none_is_in_the_way()
    {
        using var game = new HeadlessGame(A.Player());
        foreach (var window in typeof(GameplayScene).GetProperties().Where(one => one.PropertyType.IsSubclassOf(typeof(Component))))
            Assert.NotNull(window.GetValue(Scene));
        game.Step();
        Assert.False(Scene!.GameplayPaused);
    }

    [Fact]
    public void After_a_reload_only_the_new_scene_listens()
    {
        using var game = new HeadlessGame(A.Player());
        var old = Scene!;
        GameStateManager.ReloadGame();
        game.PlayUntil(() => Scene is { Loading: false });
        Assert.False(old.IsAlive());
        Assert.True(Achievements.forceRecheck);

        NotificationCenter.PostNotification("cloudLoginCancelled");
        Assert.DoesNotContain(old.modalWindowList, window => window is ConfirmationWindow);
        Assert.True(Scene!.confirmationWindow.IsModalWindowActive());
    }

    [Fact]
    public void After_a_reload_nothing_holds_on_to_the_old_game()
    {
        using var game = new HeadlessGame(A.Player(bounty: 3));
        var old = PlayAndReload(game);
        game.PlayUntil(() => Scene is { Loading: false });
        game.Play(seconds: 5);
        GC.Collect();
        Assert.Empty(old.Where(part => part.IsAlive).Select(part => part.Target!.GetType().Name));
    }

    // This is a separate method, so that no local variable keeps the old game alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference[] PlayAndReload(HeadlessGame game)
    {
        Game.timeToNextBonusMonster = 0;
        game.Play(seconds: 4);
        game.Tap(Vector2.Zero);
        GameStateManager.ReloadGame();
        return [new(Scene), new(Game), new(Game.hero), new(Game.currentLevel), new(Inventory)];
    }
}
