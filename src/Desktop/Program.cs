using Vorniks.Desktop;

Resources.BeginLoading(WorldSetup.FindAssets());

Arguments arguments;
try
{
    arguments = Arguments.Read(args);
}
catch (FormatException fault)
{
    Console.Error.WriteLine($"{fault.Message}\n\n{Arguments.Usage}");
    // On Windows, the released game has no console.
    if (OperatingSystem.IsWindows()) MessageBox.ShowError(Playing.Title, fault.Message);
    return 2;
}

try
{
    return arguments.Command switch
    {
        Command.Look => Samples.Look(arguments),
        Command.Show => Samples.Show(arguments),
        _ => Playing.Play(arguments),
    };
}
catch (NoDisplayException fault)
{
    Console.Error.WriteLine($"Vorniks cannot start. {fault.Message}.");
    return 1;
}
