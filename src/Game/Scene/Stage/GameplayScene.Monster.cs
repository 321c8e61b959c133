/*
 * Keeps the monster's health bar, caption and boss text in step with the current monster.
 * RefreshMonsterGraphicalObject sets up the display for a monster that has a view, and
 * DisplayMonster then updates the bar's values. ShowLevelText hides the bars and either plays a
 * banner or lets the level continue without one. Both display methods share oldMonsterCursor,
 * which tells whether the caption already belongs to the monster at the level's cursor.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// Shows the monster's health bar, its caption, and the banner before it.
partial class GameplayScene
{
    /// <summary>
    /// The cursor of the monster whose caption was written last. No real cursor is -1, so that
    /// value makes DisplayMonster write the caption again.
    /// </summary>
    int oldMonsterCursor = -1;

    public void DisplayMonster()
    {
        var level = Game.currentLevel;
        if (level?.GetCurrentMonster() is not { } monster) return;
        // Pictures that nobody has requested for a while are unloaded, so they are requested again during a long fight.
        if (Time.Frame % (5 * Time.StepsPerSecond) == 0) PreloadNextMonsters(level);
        var (bar, isSeen) = (HealthBarOf(monster.monsterType), monster.GraphicalObject != null);
        // GetHealthRatio counts in percent and the bar in fractions, so 45 becomes .45. A monster
        // without a view shows an empty bar.
        bar.SetPercent(isSeen ? (float)monster.GetHealthRatio() / 100 : 0);
        bar.ShowPoison(isSeen && monster.isPoisoned);
        bar.Describe(monster);
        // The caption waits until the monster has a view, and is then written once per cursor. The
        // lines above run on every call, because health and poison can change at any time.
        if (!isSeen || level.monsterCursor == oldMonsterCursor) return;
        oldMonsterCursor = level.monsterCursor;
        ShowHealthBarInfo(bar, monster.monsterType, level);
    }

    public void RefreshMonsterGraphicalObject()
    {
        // A monster that has no view yet leaves the bars and texts as they are; only the fight
        // button is updated.
        if (Game.currentLevel?.GetCurrentMonster() is { GraphicalObject: not null } monster)
        {
            DisplayBossText(monster);
            if (Game.StartGameTutorialInProgress) HintAtMonster();
            else if (!IsHunt)
                labelBountyLevel.Active = IsBounty;
            monsterHealthBarParent.Active = true;
            // Exactly one bar stays on. The loop relies on the order of MonsterType, with Minion
            // first and Boss last.
            for (var rank = MonsterType.Minion; rank <= MonsterType.Boss; rank++) HealthBarOf(rank).Active = rank == monster.monsterType;
            oldMonsterCursor = -1;
            PreloadNextMonsters(Game.currentLevel);
            PrepareAlienChest();
        }
        UpdateFightButtonVisibility();
    }

    public void FastBossText(bool fastText) => bossText.Speed = fastText ? 3 : 1;

    public void ShowLevelText(bool fastAnimation, bool nextLevel)
    {
        // The bars stay hidden until RefreshMonsterGraphicalObject shows them for the next
        // monster.
        monsterHealthBarParent.Active = false;
        if (Game.currentLevel is { } level) PreloadNextMonsters(level);
        if (Game.StartGameTutorialInProgress) return;
        // The order of these cases matters. A level that avoids its boss goes on without a banner,
        // and in the arena only the first monster of a new level gets one. Other arena monsters
        // are loaded at once.
        if (nextLevel && Game.currentLevel is { AvoidsBoss: true } waiting) waiting.ContinueAfterBanner();
        else if (!IsInArena) levelText.PlayForLevel(Game.DisplayLevel + (nextLevel ? 1 : 0), fastAnimation);
        else if (Game.currentLevel is { monsterCursor: 0, newLevel: true }) levelText.PlayForArenaLevel(Game.tournamentLevel);
        else Game.currentLevel?.LoadCurrentMonster();
    }

    public void ShowBountyEndLocation()
    {
        monsterHealthBarParent.Active = false;
        if (Game.StartGameTutorialInProgress) return;
        dialogBubble.HideBubble();
        if (IsFugitive && Tutorials.TutorialPending(Lesson.FugitiveFail))
            NotificationCenter.PostNotification("fugitiveFailTutorialComplete", this);
    }

    public void InitElementBox()
    {
        var element = Game.currentLevel?.boss?.monsterElement ?? ElementType.Common;
        // The box appears only in bounty mode and for a boss with a special element. A missing
        // boss counts as Common, so it hides the box.
        elementBox.Active = IsBounty && element != ElementType.Common;
        if (!elementBox.Active) return;
        elementIcon.Sprite = Graphics.GetElementSprite(element);
        elementMessage.Compose(() => Locale.GetString("ITEMS_2X", InventoryManager.ElementStringFromElementTypeLocalized(element)));
    }

    static void ShowHealthBarInfo(HealthBar bar, MonsterType rank, Level level)
    {
        // The first match wins: in a special event every rank is a fugitive, while an elite in a
        // tournament still counts as a mini boss. A null title means that the bar shows a count
        // instead.
        var title = (Mode, rank) switch
        {
            (GameMode.SpecialEvent, _) => "HP_FUGITIVE",
            (GameMode.Tournament, MonsterType.Boss) => "HP_ARENA_BOSS",
            (_, MonsterType.Boss) => "HP_BOUNTY",
            (_, MonsterType.Elite) => "HP_MINI_BOSS",
            _ => null,
        };
        if (title != null) bar.SetInfoText(title);
        else if (IsInArena || Game.StartGameTutorialInProgress) bar.SetInfoText(level.monsterCursor + 1, level.location.numberOfMonsters);
        else
        {
            // The boss may appear before the display level has its full number of monsters.
            var place = level.monsterCursor % Game.nbMonstersInDisplayLevel;
            // Example with 10 monsters in a display level and 25 in the level: at cursor 23, place
            // is 3, and 25 - 23 + 3 = 5 is less than 10, so the bar shows monster 4 of 5.
            bar.SetInfoText(place + 1, Math.Min(Game.nbMonstersInDisplayLevel, level.numberOfMonsters - level.monsterCursor + place));
        }
    }

    HealthBar HealthBarOf(MonsterType rank) =>
        rank switch { MonsterType.Boss => bossHealthBar, MonsterType.Elite => eliteHealthBar, _ => minionHealthBar };

    void DisplayBossText(Monster monster)
    {
        // Here the rank is tested before the mode, so an elite is announced as a mini boss in
        // every mode.
        if (monster.monsterType == MonsterType.Minion) bossText.Hide();
        else bossText.Show((monster.monsterType, Mode) switch
        {
            (MonsterType.Elite, _) => "MINI_BOSS",
            (_, GameMode.Tournament) => "ARENA_BOSS",
            (_, GameMode.SpecialEvent) => "FUGITIVE",
            _ => "BOUNTY_BOSS",
        });
    }

    void HintAtMonster()
    {
        // The pointer must wait for the consent screen, which gets Point as its callback.
        if (Saves.gdprAccepted) Point();
        else GDPRScreen.Spawn(Point);

        void Point()
        {
            tutorialPointer.SetPosition(MonsterSpot + new Vector2(0, .9f), fromBelow: true);
            tutorialPointer.ShowWithMessage("TUT_TAP", stopAnimation: false);
        }
    }
}
