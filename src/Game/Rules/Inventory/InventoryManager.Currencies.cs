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
    /// Credits that were taken out of <see cref="totalCredits"/> for purchases that the back end has not answered yet, so that they cannot
    /// be spent twice. A saved game still counts them as the player's: if the game ends before the answer arrives, the purchase is settled
    /// after the next login.
    /// </summary>
    internal double CreditsSetAside { get; private set; }

    /// <returns>
    /// An action that gives the credits back. Call it before you take the price, and also if the purchase fails. Only the first call has an
    /// effect.
    /// </returns>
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

    /// <summary>Free things are available even to players in debt. Credits can fall below 0 when a price is settled late.</summary>
    public bool CanPay(double credits) => credits <= Math.Max(0, totalCredits);

    /// <summary>Never below 0. Setting it posts a notification if the player can now afford more upgrades, or none any more.</summary>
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

    /// <summary>For thousands of purchases in a row: affordable upgrades are counted and announced only once, at the end.</summary>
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
