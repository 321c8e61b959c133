/*
 * Picks a task by the arguments: with the assets folder alone it compiles the tables into binary
 * files, otherwise it lists open translations or takes in delivered ones. The exit code is 0 for
 * success, 1 for faults in the data and 2 for wrong usage.
 */
using Vorniks;

var assets = args.FirstOrDefault("assets");
try
{
    switch (args)
    {
        case [_]:
            Compile();
            return 0;
        case [_, "untranslated"]:
            foreach (var line in new TranslatorsDesk(new(assets)).OpenWork()) Console.WriteLine(line);
            return 0;
        case [_, "take", var folder]:
            var faults = new TranslatorsDesk(new(assets)).Take(folder);
            foreach (var fault in faults) Console.Error.WriteLine(fault);
            // Take has already saved what it accepted, so a 1 does not mean that nothing changed.
            return faults is [] ? 0 : 1;
        default:
            Console.Error.WriteLine("Tables ASSETS [untranslated | take FOLDER]");
            return 2;
    }
}
catch (InvalidDataException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

void Compile()
{
    Write("Locale/Locale.bytes", new LocaleSources(assets).ToBytes());
    var addresses = new AddressTable(Pairs("Services/addresses.csv"));
    Write("Effects/ColorPalettes.bytes", addresses.ToBytes(Pairs("Services/settings.csv")["scrambleKey"]!));
}

Dictionary<string, string?> Pairs(string table)
{
    Dictionary<string, string?> pairs = [];
    // The first row counts too, a later row replaces an earlier one with the same name, and a row
    // of one cell gives null.
    fgCSVReader.LoadFromFile(Path.Combine(assets, table), (_, fields) => pairs[fields[0]] = fields.ElementAtOrDefault(1));
    return pairs;
}

void Write(string name, byte[] bytes)
{
    var file = new FileInfo(Path.Combine(assets, name));
    file.Directory!.Create();
    File.WriteAllBytes(file.FullName, bytes);
}
