namespace Vorniks;

/// <summary>Lists the rewards of every evolution tier at the player's stage, the highest tier first.</summary>
public sealed class EvolveRewardsWindow : Popup
{
    Column rewardsParent = null!;
    Label moreChests = null!;

    protected override bool IsKept => true;

    public void Show()
    {
        rewardsParent.DestroyChildren();
        for (var tier = Game.GetEvolutionRewardsTierNumber(); tier >= 1; tier--) rewardsParent.Add(new EvolutionRewardsPanel(tier));
        moreChests.Bind("EXTRA_CHEST", Game.evolutionAdditionalLevelsForChest, Game.maxNumberOfEvolutionChests);
        window.Show();
    }

    [Template("Hud/EvolveRewardsWindow")]
    static Widget Layout(EvolveRewardsWindow screen) => new Window("EVOLUTION_ALL_REWARDS")
    {
        Content = [screen.rewardsParent = new Column { Gap = Theme.Gap }, screen.moreChests = new Paragraph(style: Theme.Caption)],
    };
}
