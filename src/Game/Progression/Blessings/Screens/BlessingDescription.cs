/*
 * Stacks four lines of text about one blessing; Populate replaces them all, so one instance can
 * serve blessing after blessing.
 */
namespace Vorniks;

/// <summary>A blessing in words: its rarity, its name, what it does, and when it counts.</summary>
sealed class BlessingDescription : Column
{
    readonly Label rarity = new(Theme.SmallLabel), blessingActive = new(Theme.SmallLabel) { Upper = true };
    readonly Paragraph blessingName = new(style: Theme.Heading), blessingDescription = new(style: Theme.Caption) { Grow = 1 };

    public BlessingDescription()
    {
        Gap = 6;
        // The order of this array is the order of the lines. The cast gives the collection an
        // element type that fits both labels and paragraphs.
        foreach (var line in (Label[])[rarity, blessingName, blessingDescription, blessingActive]) Add(line);
    }

    public void Populate(Blessing blessing)
    {
        rarity.Text = Blessing.GetRarityString(blessing.type);
        (blessingName.Text, blessingDescription.Text) = (blessing.GetShortDescription(), blessing.GetEffectDescription());
        blessingActive.ShowReach(blessing);
    }
}
