namespace Vorniks;

/// <summary>One id for each element, such as "fire_artefact". They are built once, so that a look-up allocates nothing.</summary>
public sealed class ElementIds(string suffix)
{
    public static readonly ElementIds Artefact = new("_artefact");

    readonly string[] ids = Array.ConvertAll(
        Enum.GetValues<ElementType>(), element => InventoryManager.ElementStringFromElementType(element).ToLowerInvariant() + suffix);

    public string this[ElementType element] => ids[(int)element];
}
