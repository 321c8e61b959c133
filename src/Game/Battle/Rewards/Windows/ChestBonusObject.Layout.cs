namespace Vorniks;

partial class ChestBonusObject
{
    public const float CardWidth = 380, CardHeight = 560;

    [Template("Hud/ChestBonusObject")]
    static Widget Layout(ChestBonusObject card) => new Panel(Theme.Card)
    {
        Anchor = Anchor.Centre, Width = CardWidth, Height = CardHeight, Padding = 26, Gap = Theme.SmallGap,
        Children =
        [
            card.imageRoot = new Widget("ImageRoot") { Anchor = Anchor.Centre, Width = Theme.HugeIcon, Height = Theme.HugeIcon },
            card.normalRoot = new Column
            {
                Grow = 1, Justify = Justify.Centre,
                Children =
                [
                    card.nameLabel = new Paragraph(null, Theme.Heading) { Upper = true },
                    card.descriptionLabel = new Paragraph(null, Theme.Caption),
                    card.duplicateDescriptionLabel = new Label(Theme.Caption) { Upper = true },
                    card.duplicateNumberLabel = new Label(Theme.Number) { Upper = true, Colour = Theme.Good },
                ],
            },
            card.legendaryRoot = new Column
            {
                Grow = 1, Justify = Justify.Centre, Active = false,
                Children =
                [
                    card.nameLegendaryLabel = new Paragraph(null, Theme.Heading) { Upper = true },
                    new Label(Theme.Number, "CARD_LEGENDARY") { Upper = true, Colour = Theme.Legendary },
                ],
            },
        ],
    };
}
