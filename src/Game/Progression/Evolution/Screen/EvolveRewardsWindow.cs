namespace Vorniks;

/// <summary>What each tier of evolution brings at the player's stage, the highest first.</summary>
public sealed class EvolveRewardsWindow : Popup
{
    Column rewardsParent = null!;
    Label moreChests = null!;

    protected override bool IsKept => true;

    public void Show()
    {
        var game = GameManager.Instance;
        rewardsParent.DestroyChildren();
        for (var tier = game.GetEvolutionRewardsTierNumber(); tier >= 1; tier--) rewardsParent.Add(new EvolutionRewardsPanel(tier));
        moreChests.Bind("EXTRA_CHEST", game.evolutionAdditionalLevelsForChest, game.maxNumberOfEvolutionChests);
        window.Show();
    }

    [Template("Hud/EvolveRewardsWindow")]
    static Widget Layout(EvolveRewardsWindow screen) => new Window("EVOLUTION_ALL_REWARDS")
    {
        Content = [screen.rewardsParent = new Column { Gap = Theme.Gap }, screen.moreChests = new Paragraph(style: Theme.Caption)],
    };
}
