namespace Vorniks;

/// <summary>A pack that is offered once. None is made yet.</summary>
public sealed class SpecialOffer
{
    public string storeProductId = "";
    public bool purchased, promptShown;
    public DateTime activationDate;
}
