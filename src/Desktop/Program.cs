using Vorniks.Desktop;

Arguments arguments;
try
{
    arguments = Arguments.Read(args);
}
catch (FormatException fault)
{
    Console.Error.WriteLine($"{fault.Message}\n\n{Arguments.Usage}");
    return 2;
}

try
{
    return Samples.Look(arguments);
}
catch (NoDisplayException fault)
{
    Console.Error.WriteLine($"Vorniks cannot start. {fault.Message}.");
    return 1;
}
