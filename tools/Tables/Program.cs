using Vorniks;

var assets = args[0];
try
{
    Write("Locale/Locale.bytes", LocaleSources.Read(Path.Combine(assets, "Locale")).ToBytes());
    var addresses = new AddressTable(Pairs("Services/addresses.csv"));
    Write("Effects/ColorPalettes.bytes", addresses.ToBytes(Pairs("Services/settings.csv")["scrambleKey"]!));
    return 0;
}
catch (InvalidDataException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

Dictionary<string, string?> Pairs(string table)
{
    Dictionary<string, string?> pairs = [];
    fgCSVReader.LoadFromFile(Path.Combine(assets, table), (_, fields) => pairs[fields[0]] = fields.ElementAtOrDefault(1));
    return pairs;
}

void Write(string name, byte[] bytes)
{
    var file = new FileInfo(Path.Combine(assets, name));
    file.Directory!.Create();
    File.WriteAllBytes(file.FullName, bytes);
}
