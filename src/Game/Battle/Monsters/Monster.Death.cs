/*
 * Takes a monster from its last blow to the next step of the level. Die starts the fall and hands
 * out the rewards, choosing by lastHit, oneShotKill and monsterType; DieAnimationFinished then
 * cleans up and moves the level on. A hunt differs: its boss drops no gold, and the level is
 * finished only after the fall. OnKilledElsewhere starts the fall without any reward.
 */
using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The rewards for killing a monster, and the steps that follow its death.
partial class Monster
{
    /// <summary>Called when another member of the guild has dealt the final blow.</summary>
    public void OnKilledElsewhere()
    {
        if (!IsHunt) Log.Warning("[GameManager] Shouldn't receive this event when not in BossChallenge mode.");
        else if (phase != Phase.Dying) Fall("die_final_animation");
    }

    public void DieAnimationFinished()
    {
        // Both steps come before the level moves on, because its list can hold this same object
        // again: advancing may spawn it at once, and a later cleanup would hit the new fight.
        CleanupMonster();
        Enter(Phase.Beaten);
        switch (monsterType)
        {
            case MonsterType.Minion:
                Game.currentLevel?.AdvanceToNextMonster(oneShotKill);
                break;
            // The cursor stays on the elite here; Level.ContinueAfterBanner advances it when it
            // finds a beaten elite on stage.
            case MonsterType.Elite:
                Scene.ShowLevelText(fastAnimation: oneShotKill, nextLevel: true);
                Game.AutoPlay();
                break;
            case MonsterType.Boss:
                if (IsBounty || IsFugitive) Scene.ShowBountyEndLocation();
                // Outside hunts, Die has already finished the level, and a second FinishLevel
                // would move the cursor once more. A hunt's boss still needs the call.
                if (Game.currentLevel is { levelObjectiveFulfilled: false } level) level.FinishLevel();
                Achievements.SendSkillPoints(Inventory.GetTotalNumberOfSkillPoints());
                Bundles.ReloadBundleIfChanged();
                break;
        }
    }

    void Die()
    {
        Scene.monsterHealthBarParent.Active = false;
        if (IsHunt) LoseHuntLife();
        else Fall(oneShotKill && IsBounty && Game.evolutionStage >= 2 ? "fast_die_animation" : "die_animation");

        // A tutorial kill gives no loot. The fall has already started, and AdvanceToNextMonster
        // ends the level after it.
        if (Game.StartGameTutorialInProgress)
        {
            if (Level.TutorialShowsMonster) Game.startGameTutorial?.AdvanceTutorial();
            return;
        }

        var dropPoint = Scene.bonusDropStartPoint.Position;
        DropLoot(dropPoint);
        RewardKiller();
        Sound.PlayMonsterDeathSound(monsterType == MonsterType.Boss);
        if (monsterType != MonsterType.Boss) return;

        Bonuses.LaunchCollectForAllBonusObjects();
        if (IsBounty) DropBounty(dropPoint);
        if (IsInArena) ScoreInArena();
        if (!IsHunt) Game.currentLevel?.FinishLevel();
    }

    void Fall(string animation)
    {
        EndStun();
        Enter(Phase.Dying);
        RunAnimation(animation);
    }

    // The guild's boss has several lives, and each fight that is won takes one of them.
    void LoseHuntLife()
    {
        Hunts.BossKilled();
        // The life is reported in any phase, but only a fighting monster falls, so a fall in
        // progress is not restarted.
        if (phase != Phase.Fighting) return;

        // Read after BossKilled: a count of 1 or 0 means the final animation, 2 or more the
        // ordinary one.
        var isLastLife = Hunts.bossChallengeLivesLeft < 2;
        if (!isLastLife) graphicalObject?.UpdateProgress(true);
        Fall(isLastLife ? "die_final_animation" : "die_animation");
    }

    void DropLoot(Vector2 point)
    {
        var gold = RollGoldValue();
        if (lastHit == HitType.Pet && IdleMode.Instance.Active) gold *= Factor(NodeValue("Looting"));
        // RollGoldValue gives 0 in a hunt, so nothing is spawned there; elsewhere it gives at
        // least 5.
        if (gold > 0) Bonuses.SpawnGoldBonus(gold, point, bonusBig: monsterType != MonsterType.Minion, launchCollect: false);

        if (monsterType == MonsterType.Elite && Rolls(SkillValue("bossDropsGem")))
            Bonuses.SpawnBonus(Bonuses.ConstructGemBonus(1), point, launchCollect: false, putInCoinRoot: false);
    }

    void RewardKiller()
    {
        if (HasNode("Thunderbolt")) Game.hero.thunderboltCounter += (int)NodeValue("Bloodlust");
        if (IsInArena && HasNode("Calling all Nukes")) Inventory.getNukeAbility().DecreaseRemainingCooldown(NodeValue("Calling all Nukes"));
        if (lastHit == HitType.Pet && HasNode("Feeding frenzy"))
            Inventory.getAutoFireAbility().DecreaseRemainingCooldown(NodeValue("Feeding frenzy"));
    }

    static void DropBounty(Vector2 point)
    {
        foreach (var item in Bonuses.NewBountyDrop().chestItems)
        {
            item.isStaticBonus = false;
            if (item.bonusType is BonusType.Gold or BonusType.GoldBig or BonusType.Gold5X or BonusType.Gold10X)
            {
                // The amount is dropped as it stands; Gold5X and Gold10X only add a text below.
                Bonuses.SpawnGoldBonus(item.bonusNumber, point, bonusBig: item.bonusType == BonusType.GoldBig, launchCollect: false);
                if (item.bonusType == BonusType.Gold5X) ShowDamage(0, HitType.Gold5X);
                if (item.bonusType == BonusType.Gold10X) ShowDamage(0, HitType.Gold10X);
                continue;
            }
            item.GraphicalObject = null;
            Bonuses.ConstructGraphicalObjectForBonus(item);
            Bonuses.SpawnBonus(item, point, launchCollect: false, putInCoinRoot: true);
        }
    }

    // The point is scored before the death animation, so that players who leave the arena during the animation keep it.
    static void ScoreInArena()
    {
        if (Arena.currentTournament is not { } tournament) return;
        tournament.currentScore += Game.ShouldSkipLevel() ? 2 : 1;
        Arena.SendScore();
    }
}
