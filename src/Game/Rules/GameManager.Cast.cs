using static Vorniks.Modifiers;

namespace Vorniks;

// The characters that stay from fight to fight. They are created one by one while the game starts.
partial class GameManager
{
    public Hero hero = null!;
    public Pet pet = null!;
    public PrestigeCharacter prestigeCharacter = null!;
    public BonusMonster bonusMonster = null!;

    /// <summary>The rows of the monsters table; content packs add theirs.</summary>
    public List<CSVData> allMonsterParameters = [];

    /// <summary>In seconds.</summary>
    public double timeToNextBonusMonster;

    public int bountyChestIndex, arenaChestIndex;

    /// <summary>Seconds between two bonus monsters.</summary>
    public double bonusMonsterFrequency
    {
        get
        {
            if (Cheats.Instance.fastAlien) return 3;
            var seconds = Remote.GetBonusMonsterFrequency(bonusMonsterFrequencyInTable)
                - bonusMonsterFrequencyInTable * ArtefactValue("alien_artefact") / 100;
            return Math.Max(RuleActive("alien_boost") ? seconds / 2 : seconds, 10);
        }
        set => bonusMonsterFrequencyInTable = value;
    }

    /// <summary>Creates the hero. He is paused until the game has started.</summary>
    public void LoadHero()
    {
        hero = new Hero();
        hero.LoadHeroGraphicalObject();
        hero.InitWithGraphicalObject(hero.GraphicalObject);
        hero.GraphicalObject?.Paused = true;
    }

    /// <summary>Also called when the player changes the minion: the pet object stays, and only its view is replaced.</summary>
    public void LoadPet()
    {
        pet ??= new Pet();
        var minion = Inventory.currentRobot;
        Scene.DestroyPet();
        pet.InitWithGraphicalObject(Scene.LoadPetGraphicalObject(minion.skinName));
        pet.GraphicalObject?.PlayAnimation("idle_animation");
        pet.GraphicalObject?.Paused = Scene is { Loading: true } or { GameplayPaused: true };
        Scene.ReloadPet();
    }

    public void LoadPrestigeCharacter()
    {
        prestigeCharacter = new PrestigeCharacter();
        prestigeCharacter.InitWithGraphicalObject(Scene.LoadPrestigeCharacterGraphicalObject());
    }

    public void LoadBonusMonster()
    {
        bonusMonster = new BonusMonster();
        bonusMonster.InitWithGraphicalObject(Scene.LoadBonusMonsterGraphicalObject());
        bonusMonster.LoadBonusParameters(CSVLoader.LoadMultiple("GameDesign/Monsters/alienGold"));
    }

    public void LoadMonsters()
    {
        allMonsterParameters = [.. CSVLoader.LoadMultiple("GameDesign/Monsters/monsters")];
        Graphics.LoadMonsterModels();
    }
}
