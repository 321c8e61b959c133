namespace Vorniks;

/// <summary>Shows the level or the arena score, and below it how far away the boss is.</summary>
public sealed class LevelPlate : Widget
{
    readonly Bar way = new(Hue.Violet, 66) { Anchor = Anchor.AcrossBottom, Margin = (30, 0, 92, 12) };
    readonly Picture skull = new("icons/icon_skull", 84) { Anchor = Anchor.BottomRight, Margin = (0, 0, 18, 12) };
    Watched<(int Cursor, int Length)> shown;
    Watched<int> shownBossLevel;

    public LevelPlate(Label title, Widget idleMarker)
    {
        Background = Theme.Panel;
        Anchor = Anchor.Top;
        Width = 680;
        Height = 148;
        Offset = new(0, -136);
        title.Upper = true;
        title.Anchor = Anchor.AcrossTop;
        title.Height = 70;
        title.Margin = (186, 8, 186, 0);
        (idleMarker.Anchor, idleMarker.Margin) = (Anchor.TopRight, (0, 8, 104, 0));
        Children = [title, idleMarker, way, skull];
    }

    protected override bool IsForShow => true;

    protected override void OnFrame(float seconds)
    {
        if (Game.currentLevel is not { } level) return;
        if (shown.Changes((level.monsterCursor, level.numberOfMonsters))) Show(level.monsterCursor, level.numberOfMonsters);

        var levelsOnTheWay = (level.numberOfMonsters - 1) / Game.nbMonstersInDisplayLevel;
        var bossLevel = CurrentMode.IsBounty ? Game.GetDisplayLevelForBountyLevel(Game.BountyLevel) + levelsOnTheWay : 0;
        // Hidden once the boss has fallen, because the title then already shows the level after him.
        way.Label.Active = !level.levelObjectiveFulfilled;
        if (shownBossLevel.Changes(bossLevel)) way.Label.Bind(bossLevel > 0 ? "HUD_BOSS_AT_LEVEL" : "HUD_WAY_TO_BOSS", bossLevel);
    }

    void Show(int cursor, int length)
    {
        var perLevel = Game.nbMonstersInDisplayLevel;
        // The bar has a notch for every level on the way to the boss, or for every monster if the run is short.
        way.Segments = length > perLevel ? length / perLevel : length;
        way.Value = (cursor + 1f) / length;
        if (cursor == length - 1) skull.Pop(1.8f);
    }
}
