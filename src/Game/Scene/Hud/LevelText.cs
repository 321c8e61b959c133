namespace Vorniks;

/// <summary>The banner that announces a level. The level waits for its end.</summary>
public sealed class LevelText : Component
{
    const string Begin = "level_begin_animation";

    public bool animationInProgress;
    public ClipPlayer animator = null!;

    Widget lines = null!;
    Label levelText = null!, bossText = null!;
    float speed = 1;

    public bool bossTextActive => bossText.Active;

    /// <summary>Has its large letters painted while the game loads.</summary>
    public static void WarmUp()
    {
        Texts.WarmUpZoomed(Theme.LevelBanner, Locale.GetString("LEVEL_LABEL", "0123456789").ToUpperInvariant());
        Texts.WarmUp([Theme.Alarm], Locale.GetString("LEVEL_LAST_WARNING").ToUpperInvariant());
    }

    public void PlayForLevel(int level, bool fastAnimation)
    {
        var game = GameManager.Instance;
        var isBossNext = game.currentLevel is { } run && (game.BountyLevel > 1 || game.evolutionStage >= 2)
            && run.monsterCursor + game.nbMonstersInDisplayLevel + 1 >= run.numberOfMonsters;
        Play("LEVEL_LABEL", level, isBossNext, fastAnimation);
    }

    public void PlayForArenaLevel(int level) => Play("ARENA_LEVEL_LABEL", level, isBossNext: false, fast: false);

    public void StopAnimation()
    {
        animator.Stop();
        (animationInProgress, lines.Active, bossText.Active) = (false, false, false);
        GameplayScene.Instance.FastBossText(false);
    }

    protected override void OnFrame(float seconds)
    {
        if (!animationInProgress || GameplayScene.Instance is not { Loading: false } scene) return;
        var isCovered = scene.ModalWindowActive() || scene.IsHeaderShown;
        (animator.Speed, lines.Active) = (isCovered ? 0 : speed, !isCovered);
    }

    void Play(string key, int level, bool isBossNext, bool fast)
    {
        var scene = GameplayScene.Instance;
        levelText.Bind(key, level);
        speed = fast ? 2 : 1;
        (animationInProgress, lines.Active, bossText.Active, animator.Speed) = (true, true, isBossNext, scene.Loading ? 0 : speed);
        scene.FastBossText(fast);
        animator.Play(Begin);
    }

    void AnimationComplete(string animationName)
    {
        var (game, scene) = (GameManager.Instance, GameplayScene.Instance);
        (animationInProgress, lines.Active) = (false, false);
        game.currentLevel?.ContinueAfterBanner();

        if (game.hero.heroUpdateBlocked)
        {
            game.hero.heroUpdateBlocked = false;
            game.hero.InitGraphicalObjects();
            scene.ReloadPet();
            game.hero.UpdateAbilitiesScale();
        }
        scene.FastBossText(false);
    }

    [Template("Hud/LevelText")]
    static Widget Layout(LevelText banner)
    {
        var band = new Block(Theme.Ink with { A = .72f })
        {
            Height = 210,
            Children =
            [
                new Block(Theme.Highlight) { Anchor = Anchor.AcrossTop, Height = 8 },
                new Block(Theme.Highlight) { Anchor = Anchor.AcrossBottom, Height = 8 },
            ],
        };
        var title = banner.levelText = new Label(Theme.LevelBanner) { Upper = true, Width = 880, Height = 190 };
        var warning = banner.bossText = new Label(Theme.Alarm, "LEVEL_LAST_WARNING")
        {
            Upper = true, Width = 860, Height = 130, Offset = new(0, -180),
        };
        banner.lines = new Widget { Active = false, Rotation = 3, Margin = (-40, 0), Children = [band, title, warning] };
        banner.animator = new ClipPlayer(new Clip(Begin, 1.2f)
        {
            Curves =
            [
                Animate.ScaleY(band, (0, 0), (.16f, 1, Ease.OutBack), (1.02f, 1), (1.2f, 0, Ease.InQuad)),
                Animate.Scale(title, (0, 2.6f), (.16f, .9f, Ease.InQuad), (.3f, 1, Ease.OutBack), (1, 1.05f)),
                Animate.X(title, (0, 0), (.98f, 0), (1.2f, -1200, Ease.InCubic)),
                Animate.Opacity(title, (0, 0), (.1f, 1)),
                Animate.Scale(warning, (0, 0), (.22f, 0), (.42f, 1, Ease.OutBack), (.6f, .92f), (.78f, 1), (1, .92f), (1.14f, 0)),
            ],
        })
        { Completed = banner.AnimationComplete };
        return new Widget
        {
            Height = 210, Offset = new(0, 290), IgnoresPointer = true, Children = [banner.lines], Components = [banner.animator],
        };
    }
}
