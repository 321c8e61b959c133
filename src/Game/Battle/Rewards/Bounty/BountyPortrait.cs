/*
 * Shows the boss of the current level in a small frame, with the search progress below it.
 * InitBountyPortrait sets the picture once, so it has to run again for another boss; OnFrame keeps
 * the percentage up to date by itself.
 */
namespace Vorniks;

/// <summary>A small portrait of the wanted monster, with the progress of the search for it.</summary>
public sealed class BountyPortrait : Component
{
    Picture portraitImage = null!;
    Label portraitProgressLabel = null!;
    int percentage = -1;

    /// <summary>In percent; 0 for a level without monsters.</summary>
    public static int SearchProgress(Level? level) =>
        level is { numberOfMonsters: > 0 and var monsters } ? level.monsterCursor * 100 / monsters : 0;

    public void InitBountyPortrait()
    {
        if (Game.currentLevel?.boss is { } boss) portraitImage.Sprite = Graphics.GetMonsterPortrait(boss.monsterID);
        // Differs from the 0 of a level that has just begun, so the next frame writes the label in
        // any case.
        percentage = -1;
    }

    protected override void OnFrame(float seconds)
    {
        // Binds the label only on a change: at monster 3 of 8, 300 / 8 gives 37, and the text then
        // stays until the cursor moves on.
        if (Game.currentLevel is not { } level || SearchProgress(level) == percentage) return;
        percentage = SearchProgress(level);
        portraitProgressLabel.Bind("PERCENT", percentage);
    }

    [Template("Hud/BountyPortrait")]
    static Widget Layout(BountyPortrait portrait) => new TierFrame
    {
        Children =
        [
            portrait.portraitImage = new Picture { Anchor = Anchor.Fill },
            portrait.portraitProgressLabel = new Label(Theme.SmallLabel) { Floats = true, Anchor = Anchor.Bottom, Offset = new(0, -14) },
        ],
    };
}
