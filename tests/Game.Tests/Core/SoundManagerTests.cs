using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class SoundManagerTests : IDisposable
{
    readonly HeadlessGame game = new(A.Player());

    public SoundManagerTests() => Game.soundVolume = 3;

    static IEnumerable<string> Heard => Sounds.Silent.Played.Select(sound => sound.Path["Sounds/".Length..]);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_sound_of_the_table_has_a_file_and_something_that_plays_it()
    {
        var plain = typeof(SoundManager).GetMethods().Where(method => method.Name.StartsWith("Play") && method.GetParameters() is []);
        HashSet<string> heard = [];
        foreach (var element in Enum.GetValues<ElementType>())
            for (var round = 0; round < 40; round++)
            {
                Inventory.currentWeapon.itemElement = element;
                foreach (var play in plain) play.Invoke(Sound, null);
                foreach (var ability in Inventory.abilities) Sound.PlayAbilityActivateSound(ability.ItemId);
                Sound.PlayMonsterAttackSound(bounty: round == 0);
                Sound.PlayMonsterDeathSound(bounty: true);
                Sound.PlayChestOpenSound(round == 0 ? BonusType.GoldChest : BonusType.ArenaGoldChest);
                game.Step(3);
                heard.UnionWith(Heard);
            }
        var files = CSVLoader.LoadMultiple("GameDesign/Sounds/sounds").Select(row => row.StringValue("sound_file"));
        Assert.Equal(files.Order(), heard.Order());
    }

    [Fact]
    public void Some_happenings_and_a_game_turned_off_are_silent()
    {
        Sound.PlayMonsterDeathSound(bounty: false);
        Sound.PlayAbilityActivateSound("Nuke");
        Sound.PlaySoundEffect("no such sound");
        Game.soundVolume = 0;
        Sound.PlayLevelUpSound();
        Assert.Empty(Heard);
    }

    [Fact]
    public void Coins_climb_the_scale_until_there_is_a_pause()
    {
        foreach (var pause in (double[])[.1, .1, 2, 0])
        {
            Sound.PlayGoldDropSound();
            game.Play(pause);
        }
        Assert.Equal([-5, -2, 0, -5], Sounds.Silent.Played.Select(sound => sound.Semitones));
    }

    [Fact]
    public void Shots_never_repeat_a_file_nor_fall_together()
    {
        Inventory.currentWeapon.itemElement = ElementType.Fire;
        for (var shot = 0; shot < 40; shot++)
        {
            Sound.PlayShootSound();
            Sound.PlayShootSound();
            game.Step(4);
        }
        var shots = Heard.Where(path => path.StartsWith("gunshot_fire")).ToArray();
        Assert.Equal(40, shots.Length);
        Assert.DoesNotContain(shots.Zip(shots.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void A_video_silences_the_music_and_does_not_begin_it_anew()
    {
        Sound.PlayMusic();
        Sound.Mute();
        Assert.Equal(0, Sounds.Music.Volume);
        Sound.PlayMusic();
        Assert.NotEqual(0, Sounds.Music.Volume);
        Assert.Equal(1, Sounds.Silent.MusicStarts);
    }

    [Fact]
    public void Louder_music_does_not_start_again_and_none_stops_it()
    {
        Game.musicVolume = 1;
        Sound.PlayMusic();
        Assert.Equal(.09, Sounds.Music.Volume, 3);
        Game.musicVolume = 3;
        Sound.PlayMusic();
        Assert.Equal(.3, Sounds.Music.Volume, 3);
        Assert.Equal(1, Sounds.Silent.MusicStarts);

        Game.musicVolume = 0;
        Sound.PlayMusic();
        Assert.False(Sounds.Music.IsPlaying);
    }
}
