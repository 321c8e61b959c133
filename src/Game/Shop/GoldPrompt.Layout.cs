namespace Vorniks;

partial class GoldPrompt
{
    [Template("Hud/Prompt/GoldPrompt")]
    static Widget Layout(GoldPrompt prompt) => prompt.Frame("IDLE_TITLE",
        prompt.message = new Paragraph(null, Theme.Message),
        new RewardBurst
        {
            Children =
            [
                new SkeletonWidget(Inventory.currentRobot!.modelName, "idle_animation")
                {
                    Anchor = Anchor.Centre, Width = 330, Height = 330, Offset = new(-210, 40),
                },
                prompt.heap = new Picture("shop/gold", 340) { Offset = new(90, -30) },
            ],
        },
        prompt.plainGoldLabel = new Label(Theme.Number) { Colour = Theme.Muted },
        prompt.goldLabel = new Label(Theme.Banner),
        prompt.loginBonus = new Column
        {
            Gap = Theme.SmallGap,
            Children =
            [
                prompt.loginBonusHeading = new Divider("IDLE_LOGIN_BONUS"),
                new Row
                {
                    Gap = Theme.Gap, Justify = Justify.Centre,
                    Children =
                    [
                        prompt.shardsChip = new Chip(icon: Theme.Shard),
                        prompt.energyChip = new Chip(icon: "hud/energy"),
                        prompt.levelsChip = new Chip(),
                    ],
                },
            ],
        },
        new ButtonRow(
            new Button("IDLE_TAKE", Hue.Green) { Pressed = prompt.Hide },
            prompt.watchButton = new Button("IDLE_DOUBLE", Hue.Gold) { Icon = "hud/daily_ads", Pressed = prompt.OnWatchAd }),
        prompt.vipHint = new VipHintButton(2, "VIP_HINT_IDLE_GOLD"),
        prompt.autoContinueText = new Label(Theme.Caption));
}
