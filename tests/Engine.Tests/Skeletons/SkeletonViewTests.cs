namespace Vorniks.Engine.Tests;

public sealed class SkeletonViewTests : WorldTest
{
    [Fact]
    public void It_stands_still_when_paused_switched_off_or_time_does()
    {
        var view = Add("raptor");
        view.Skeleton.Play(0, "hit_animation", completed: diary.Add);
        foreach (var freeze in new Action<bool>[] { on => view.Paused = on, on => view.Enabled = !on, on => Time.Scale = on ? 0 : 1 })
        {
            freeze(true);
            game.Play(seconds: 1);
            freeze(false);
        }
        AssertDiary();
        game.Play(seconds: 1);
        AssertDiary("hit_animation");
    }

    [Fact]
    public void A_callback_may_destroy_it_and_then_no_other_track_reports()
    {
        var view = Add("raptor");
        view.Skeleton.Play(0, "die_animation", completed: _ => view.Destroy());
        view.Skeleton.Play(1, "die_animation", completed: diary.Add);
        game.Play(seconds: 2);
        Assert.False(view.IsAlive());
        AssertDiary();
    }

    [Fact]
    public void Bones_muzzle_and_taps_follow_place_and_mirror()
    {
        var view = Add("hero");
        view.Skeleton.Skin = "armour_riot";
        view.Skeleton.Wear("MUZZLE", "weapon_gooper");
        var (head, muzzle) = (view.BonePosition("head")!.Value, view.MuzzlePosition);
        Assert.InRange(muzzle.X, 2, 5);

        (view.Position, view.Scale) = (new(20, 1), new(-2, 2));
        AssertNear(view.Position + muzzle * view.Scale, view.MuzzlePosition);
        Assert.True(view.Contains(view.Position + head * view.Scale));
        Assert.False(view.Contains(head));
        Assert.True(view.WorldBounds.Contains(view.BonePosition("head")!.Value));
        Assert.Null(view.BonePosition("wing"));
    }

    [Fact]
    public void A_newcomer_is_never_seen_at_rest_before_its_entrance()
    {
        var view = Add("raptor");
        var atRest = view.WorldBounds;
        view.Skeleton.Posing = Note("posed");
        view.Skeleton.Play(0, "spawn_animation");
        Assert.NotEqual(atRest, view.WorldBounds);
        AssertDiary();
    }

    [Fact]
    public void A_missing_character_is_named_once_and_its_animations_still_end()
    {
        Add("nobody");
        var view = Add("nobody");
        view.Skeleton.Skin = "fire";
        view.Skeleton.Play(0, "die_animation", completed: diary.Add);
        game.Play(seconds: 1);
        game.Draw();
        AssertDiary("die_animation");
        AssertOneError("nobody");
    }

    [Fact]
    public void Twenty_shots_a_second_make_no_garbage()
    {
        var hero = Add("hero");
        var monster = Add("raptor");
        var list = new DrawList();
        Action<string> rest = _ => hero.Skeleton.Play(0, "idle_animation");
        hero.Skeleton.Skin = "armour_riot";
        hero.Skeleton.Posing = () => hero.Skeleton.Bone("CONTROLLER")!.Turn = 10;
        monster.Skeleton.Play(0, "idle_animation", loop: true);
        AssertNoGarbage(() =>
        {
            hero.Skeleton.Play(0, "attack_animation", completed: rest);
            hero.Skeleton.Play(3, "attack_animation_face");
            monster.Skeleton.Play(1, "hit_animation");
            monster.Skeleton.QueueStop(1, delay: .3f);
            monster.Flash(Colour.White);
            _ = (monster.Contains(hero.MuzzlePosition), monster.WorldBounds);
            game.Step(3);
            game.World.Draw(list);
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_widget_fits_any_character_into_its_rectangle(bool mirrored)
    {
        var widget = Scenes.Root.Add(new Canvas()).Add(new SkeletonWidget("cobra") { Width = 300, Height = 900, Mirrored = mirrored });
        game.Step();
        widget.Show("TheIronKing");
        var shown = widget.View!.WorldBounds;
        AssertNear(widget.WorldBounds.Centre, shown.Centre);
        Assert.Equal(3, shown.Width, .001f);
    }

    [Fact]
    public void Every_character_plays_every_animation_in_every_skin_with_pictures_of_the_atlas()
    {
        Assert.True(Rigs.Names.Length > 80);
        foreach (var rig in Rigs.Names.Select(Rigs.Get))
        {
            foreach (var picture in rig.File.Skins.Values.SelectMany(skin => skin.Values).SelectMany(slot => slot.Values))
                if (picture.File != null) Resources.Sprite(picture.File);
            foreach (var skin in rig.Skins.Prepend(""))
                foreach (var animation in rig.Animations) PlayThrough(new Skeleton(rig) { Skin = skin }, animation);
        }
    }

    void PlayThrough(Skeleton skeleton, string name)
    {
        var animation = skeleton.Rig.Animation(name);
        var isSeen = false;
        skeleton.Happened = diary.Add;
        skeleton.Play(0, name, completed: diary.Add);
        for (var moment = 0; moment <= 12; moment++)
        {
            skeleton.Update(animation.Length / 12);
            var bounds = skeleton.Bounds();
            Assert.True(bounds.Size.Length() < 60, $"{skeleton.Rig.Name} falls apart in {name}: {bounds}");
            isSeen |= !bounds.IsEmpty;
        }
        Assert.True(isSeen, $"{skeleton.Rig.Name} shows nothing in {name}.");
        AssertDiary([.. animation.Events.Select(happening => happening.Name), name]);
    }

    static SkeletonView Add(string character) => Scenes.Root.Add(new SkeletonView(character));
}
