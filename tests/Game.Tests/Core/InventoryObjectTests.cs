namespace Vorniks.Tests;

public sealed class InventoryObjectTests
{
    [Fact]
    public void Three_pairs_of_elements_are_opposed_in_both_directions()
    {
        var opposed =
            from own in Enum.GetValues<ElementType>()
            from other in Enum.GetValues<ElementType>()
            where new Item { itemElement = own }.IsElementOpposed(other)
            select $"{own}-{other}";
        Assert.Equal(["Fire-Water", "Water-Fire", "Bio-Mech", "Mech-Bio", "Light-Dark", "Dark-Light"], opposed);
    }

    [Theory]
    [InlineData(ElementType.Fire, true, true)]
    [InlineData(ElementType.Common, false, false)]
    [InlineData(ElementType.None, true, false)]
    public void An_element_goes_with_itself_unless_it_is_common_or_a_missing_second_one(ElementType element, bool first, bool second)
    {
        var item = new Item { itemElement = element, secondaryElement = element };
        Assert.Equal((first, second), (item.IsElementSynergic(element), item.IsSecondaryElementSynergic(element)));
    }

    sealed class Item : InventoryObject;
}
