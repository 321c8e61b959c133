namespace Vorniks;

/// <summary>The four rewards of an evolution, side by side.</summary>
sealed class RewardGrid : Row
{
    readonly Label damage, life, chests, points;
    readonly bool isCompact;

    /// <param name="isCompact">True shows only small pictures and numbers.</param>
    public RewardGrid(bool isCompact = false)
    {
        (this.isCompact, Gap) = (isCompact, Theme.SmallGap);
        damage = AddCard("hud/weapon", "EVOLUTION_DAMAGE");
        life = AddCard("effects/heart", "EVOLUTION_LIFE");
        chests = AddCard(RewardDrawings.Thing(BonusType.ArenaGoldChest), "EVOLUTION_CHESTS");
        points = AddCard(Theme.EvolutionPoint, "EVOLUTION_POINTS");
    }

    public IEnumerable<Widget> Cards => Children.OfType<Widget>();

    public void Show(EvolutionRewards rewards)
    {
        damage.Text = life.Text = $"{rewards.Multiplier}X";
        (chests.Text, points.Text) = ($"{rewards.Chests}X", $"{rewards.Points}X");
    }

    Label AddCard(Sprite? icon, string nameKey)
    {
        var amount = new Label(isCompact ? Theme.Number : Theme.BigNumber);
        Add<Widget>(isCompact
            ? new Row { Grow = 1, Gap = 6, Justify = Justify.Centre, Children = [new Picture(icon, Theme.Icon), amount] }
            : Card(icon, amount, nameKey));
        return amount;
    }

    public static Column Card(Sprite? icon, Label amount, string nameKey) => new()
    {
        Grow = 1, Background = Theme.Card, Padding = (16, 22, 16, 30), Gap = -6,
        Children = [new Picture(icon, Theme.LargeIcon), amount, new Label(Theme.SmallLabel, nameKey)],
    };
}
