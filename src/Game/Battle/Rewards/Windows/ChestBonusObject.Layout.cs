namespace Vorniks;

partial class ChestBonusObject
{
    public const float CardWidth = 356, CardHeight = 530;

    [Template("Hud/ChestBonusObject")]
    static Widget Layout(ChestBonusObject card) => new Panel(Theme.Card)
    {
        Anchor = Anchor.Centre, Width = CardWidth, Height = CardHeight, Padding = (26, 30, 26, 38), Gap = Theme.SmallGap,
        Children =
        [
            // The picture fills the space that the texts leave.
            card.imageRoot = new Widget("ImageRoot") { Grow = 1, Margin = (12, 0) },
            card.normalRoot = new Column
            {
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
                Active = false,
                Children =
                [
                    card.nameLegendaryLabel = new Paragraph(null, Theme.Heading) { Upper = true },
                    new Label(Theme.Number, "CARD_LEGENDARY") { Upper = true, Colour = Theme.Legendary },
                ],
            },
        ],
    };
}
