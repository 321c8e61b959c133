using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class BonusObjectTests : IDisposable
{
    readonly HeadlessGame game = new(A.Player());

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("gold", BonusType.Gold)]
    [InlineData("minion_damange_timed", BonusType.MinionDamageTimed)]
    [InlineData("minion_damage_timed", BonusType.Invalid)]
    [InlineData("Gold", BonusType.Invalid)]
    [InlineData("GoldBig", BonusType.Invalid)]
    [InlineData(null, BonusType.Invalid)]
    public void Only_the_exact_key_names_a_kind(string? key, BonusType kind) =>
        Assert.Equal(kind, Bonuses.BonusTypeFromBonusString(key));

    [Fact]
    public void A_kind_goes_by_its_key_or_else_by_its_name()
    {
        Assert.Equal(69, Enum.GetValues<BonusType>()[1..]
            .Count(kind => Bonuses.BonusTypeFromBonusString(Bonuses.BonusStringFromBonusType(kind)) == kind));
        Assert.Equal("GoldBig", Bonuses.BonusStringFromBonusType(BonusType.GoldBig));
    }

    [Fact]
    public void A_reward_waits_for_its_landing_and_then_flies_once()
    {
        var (reward, view) = (new BonusObject { bonusType = BonusType.Nothing }, SceneObject.Create("reward").AddComponent<View>());
        reward.InitWithGraphicalObject(view);
        reward.Update(4);
        Assert.Empty(view.Played);

        view.Delegate!.CompletedAnimation("spawn_animation");
        reward.Update(Time.Step);
        reward.Update(Time.Step);
        reward.LaunchCollect();
        Assert.Equal(["collect_animation"], view.Played);

        view.Delegate.CompletedAnimation("collect_animation");
        Assert.True(reward.isCollected);
        Assert.False(reward.Clone().isCollected);
    }

    [Fact]
    public void A_reward_that_its_owner_applies_never_flies()
    {
        var reward = BonusObject.Spawn(BonusType.Gold, 500);
        reward.spawnFinished = true;
        reward.Update(4);
        reward.LaunchCollect();
        Assert.False(reward.collecting);
    }

    sealed class View : VKGraphicalObject
    {
        public List<string> Played { get; } = [];

        public override void PlayAnimation(string animationName) => Played.Add(animationName);
    }
}
