using Vorniks.SaveTorture;

// The long version of what SaveTortureTests does in a few seconds: dotnet run --project tests/SaveTorture
if (args is [Kills.VictimArgument, var folder])
{
    Kills.BeVictim(folder);
    return;
}
Console.WriteLine($"100,000 cuts, flips and zeros: no wrong game was loaded, {Damage.Run(100_000)} did no harm.");
Console.WriteLine($"200 kills: every start found the last finished save or a later one, of {Kills.Run(200)} in all.");
