namespace Vorniks.LocalServices;

/// <summary>The game with its local services and without a window.</summary>
public sealed class HeadlessGame : Headless
{
    public HeadlessGame(Func<WorldSetup, WorldSetup>? adjust = null)
        : base(setup => adjust?.Invoke(Wiring.ForGame(setup)) ?? Wiring.ForGame(setup)) => Wiring.HandInServices();
}
