namespace Vorniks;

partial class InventoryManager
{
    public ProtectedDouble totalCredits = 0;
    public ProtectedInt evolutionPoints = 0, evolutionMutagenPoints = 0, evolutionRedPills = 0;

    /// <summary>By offering tier, from tier 1.</summary>
    public readonly List<ProtectedDouble> totalCatalysts = [0, 0, 0, 0, 0];

    ProtectedDouble gold = 0, shards = 0, energy = 0;
    bool isSpendingInBulk;

    /// <summary>
    /// Of <see cref="totalCredits"/>, the prices of deals that the back end has still to answer. They buy nothing else meanwhile. A saved
    /// game counts them as the player's, because what it knows nothing of is settled after the next login.
    /// </summary>
    internal double CreditsSetAside { get; private set; }

    /// <returns>Puts them back, once, before the price is taken or the deal is off.</returns>
    internal Action SetAside(double credits)
    {
        Move(credits);
        return () =>
        {
            Move(-credits);
            credits = 0;
        };

        void Move(double amount) => (totalCredits, CreditsSetAside) = (totalCredits - amount, CreditsSetAside + amount);
    }

    /// <summary>What costs nothing can be had in debt too: a price that is settled late may find too few credits.</summary>
    public bool CanPay(double credits) => credits <= Math.Max(0, totalCredits);

    /// <summary>Never below 0. Announces the equipment types of which more upgrades can be paid now, or none any more.</summary>
    public double totalGold
    {
        get => gold;
        set
        {
            Span<int> before = stackalloc int[EquipmentTypes.Length];
            if (!isSpendingInBulk) CountUpgrades(before);
            gold = Math.Max(0, value);
            if (!isSpendingInBulk) AnnounceUpgrades(before);
        }
    }

    public double TotalShards
    {
        get => shards;
        set => shards = Math.Max(0, value);
    }

    public double TotalEnergy
    {
        get => energy;
        set => energy = Math.Max(0, value);
    }

    /// <summary>For thousands of purchases in a row: what the gold still buys is counted and announced once, at the end.</summary>
    public void SpendInBulk(Action spend)
    {
        Span<int> before = stackalloc int[EquipmentTypes.Length];
        CountUpgrades(before);
        isSpendingInBulk = true;
        try
        {
            spend();
        }
        finally
        {
            isSpendingInBulk = false;
        }
        AnnounceUpgrades(before);
    }

    void CountUpgrades(Span<int> counts)
    {
        foreach (var type in EquipmentTypes) counts[(int)type] = GetNumberOfPossibleUpgradesOfType(type);
    }

    void AnnounceUpgrades(ReadOnlySpan<int> before)
    {
        Dictionary<object, object?>? changes = null;
        foreach (var type in EquipmentTypes)
        {
            var (was, now) = (before[(int)type], GetNumberOfPossibleUpgradesOfType(type));
            if (now > was || (now == 0 && was > 0)) (changes ??= [])[(int)type] = now;
        }
        if (changes != null) NotificationCenter.PostNotification("newUpgradesAvailable", data: changes);
    }
}
