namespace Kestrune;

/// <summary>What the publisher answers to a device that registers.</summary>
public sealed record RegistrationResponse(string ksdid, bool test_device);
