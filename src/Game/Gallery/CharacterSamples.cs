/*
 * Builds the gallery's character samples from the animations, skins and parts that the rigs
 * themselves report. Nearly all of them pair a caption with a widget and let `ContactSheet.Open`
 * lay the pairs out. The helpers at the end prepare a single widget: looping, unarmed or with
 * parts missing. `AimAndRecoil` instead puts two characters straight into `Scenes.Root`.
 */
namespace Vorniks;

/// <summary>All characters: how they move, and what they can wear and lose.</summary>
static class CharacterSamples
{
    const string Armour = "armour_riot", Weapon = "weapon_gooper";

    static Rig Hero => Rigs.Get("hero");

    /// <summary>
    /// Every animation of one character, as an example of its family. The sample's picture shows each animation halfway through.
    /// </summary>
    [Sample("Characters: hero", "hero")]
    [Sample("Characters: big hero", "hero_big")]
    [Sample("Characters: raptor", "raptor")]
    [Sample("Characters: soldier", "grunt")]
    [Sample("Characters: snake", "cobra")]
    [Sample("Characters: hulk", "brute")]
    [Sample("Characters: witch doctor", "witchdoctor")]
    [Sample("Characters: dragon", "dragon")]
    [Sample("Characters: king", "king")]
    [Sample("Characters: iron king", "TheIronKing")]
    [Sample("Characters: biomech", "biomechBoss")]
    [Sample("Characters: minion", "minion_fire_3")]
    [Sample("Characters: toastie", "toastie")]
    [Sample("Characters: alien", "chestgoblin")]
    [Sample("Characters: chest", "chest_gold")]
    [Sample("Characters: elder", "elder")]
    static void Family(string character)
    {
        string[] animations = [.. Rigs.Get(character).Animations];
        // Fewer animations get fewer columns and so larger pictures: 2 stand in one column, 8 in
        // two columns of four, 9 in three columns of three.
        var columns = animations.Length switch { <= 2 => 1, <= 8 => 2, _ => 3 };
        ContactSheet.Open(columns, animations.Select(name => (name, Looping(character, name))));
    }

    [Sample("Characters: all monsters")]
    static void Monsters() => Everybody(5, rig => rig.HasAnimation("spawn_animation"), "idle_animation");

    [Sample("Characters: all minions")]
    static void Minions() => Everybody(5, rig => rig.HasAnimation("frenzy_animation"), "idle_animation");

    [Sample("Characters: portraits")]
    static void Portraits() => Everybody(5, rig => rig.HasAnimation("spawn_animation"), "portrait", SkeletonWidget.Portrait);

    /// <summary>
    /// A rig with skins gets one cell more than it has skins; that cell comes first and carries the
    /// rig's name. Rigs without skins are left out.
    /// </summary>
    [Sample("Characters: element skins")]
    static void Elements() => ContactSheet.Open(6,
        from rig in Rigs.Names.Select(Rigs.Get)
        where rig.HasAnimation("spawn_animation") && rig.Skins.Any()
        from skin in rig.Skins.Prepend("")
        select (skin == "" ? rig.Name : skin, (Widget)new SkeletonWidget(rig.Name, "idle_animation", skin)));

    [Sample("Characters: armours")]
    static void Armours() => ContactSheet.Open(6, Hero.Skins.Select(armour => (armour, Unarmed(armour))));

    /// <summary>The pictures of the weapon slot: each weapon beside its legendary version.</summary>
    [Sample("Characters: weapons")]
    static void Weapons() => ContactSheet.Open(6, Hero.Pictures("GUN").Select(weapon =>
        (weapon, (Widget)new Picture(Rigs.Sprite("hero", "GUN", weapon)))));

    /// <summary>
    /// Each boss fills one row of three: complete, with half of its losable parts gone, and with
    /// all of them gone. The division rounds down, so a boss with 5 such parts loses 0, 2 and 5.
    /// </summary>
    [Sample("Characters: shot-off parts")]
    static void ShotOffParts() => ContactSheet.Open(3,
        from boss in new[] { "TheIronKing", "the_ember_regent", "biomechBoss", "overclocker" }
        from halves in Enumerable.Range(0, 3)
        let lost = Rigs.Get(boss).Loses.Count * halves / 2
        select ($"{boss} -{lost}", Without(boss, lost)));

    [Sample("Characters: aim and recoil")]
    static void AimAndRecoil()
    {
        Scenes.Root.Add(new Canvas { Children = [new PlaceView("places/back-alley")] });
        SkeletonView hero = new("hero") { LocalPosition = new(-3.7f, -6.2f) }, monster = new("grunt") { LocalPosition = new(3.4f, -6.2f) };
        Scenes.Root.Add(new TargetPractice(Dressed(hero), monster));
    }

    /// <summary>
    /// Shows one cell for each rig that passes `belongs`. Without `framing`, the widget's `Framing`
    /// is set to null.
    /// </summary>
    static void Everybody(int columns, Func<Rig, bool> belongs, string animation, Rect? framing = null) => ContactSheet.Open(columns,
        from name in Rigs.Names
        where belongs(Rigs.Get(name))
        select (name, (Widget)new SkeletonWidget(name, animation) { Framing = framing }));

    static Widget Looping(string character, string animation)
    {
        var widget = new SkeletonWidget(character);
        var skeleton = Dressed(widget.View!).Skeleton;
        // Measured before the animation starts, so that the frame holds both the resting pose and
        // the pose halfway through. For posters this stays null, and so does `room`.
        var atRest = animation.EndsWith("poster") ? (Rect?)null : skeleton.Bounds();
        var length = skeleton.Rig.Animation(animation).Length;
        skeleton.Play(0, animation, loop: true, fade: 0);
        // Must come before the second measurement. It is also the moment that the picture should
        // show: with a length of 1.5 s, this goes to .75, the last update adds .5, and one second
        // later the loop is at 2.25, which is .75 again.
        skeleton.Update(length / 2);
        var room = atRest?.Union(skeleton.Bounds()).Outside(.3f);
        widget.Framing = animation.StartsWith("portrait") ? SkeletonWidget.Portrait : room;
        // The picture of a sample is taken after one second, so start one second earlier in the loop.
        skeleton.Update(length - 1 % length);
        return widget;
    }

    /// <summary>
    /// Changes the view it is given and returns it, so that calls can be nested. A rig without the
    /// `Armour` skin comes back untouched. The closing update passes zero seconds: the animation
    /// does not advance.
    /// </summary>
    static SkeletonView Dressed(SkeletonView view)
    {
        if (!view.Skeleton.Rig.HasSkin(Armour)) return view;
        view.Skeleton.Skin = Armour;
        view.Skeleton.Wear("GUN", Weapon);
        view.Skeleton.Wear("MUZZLE", Weapon);
        view.Skeleton.Update(0);
        return view;
    }

    static Widget Unarmed(string armour)
    {
        var widget = new SkeletonWidget("hero", "idle_animation", armour);
        widget.Skeleton.Wear("GUN", null);
        return widget;
    }

    static Widget Without(string boss, int lost)
    {
        var widget = new SkeletonWidget(boss, "idle_animation");
        // Measured while no part is hidden yet, so that the pictures of one boss share a frame and
        // the losses are easy to compare.
        widget.Framing = widget.Skeleton.Bounds();
        foreach (var part in widget.Skeleton.Rig.Loses.Take(lost)) widget.Skeleton.Slot(part)!.Hidden = true;
        return widget;
    }
}
