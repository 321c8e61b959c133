namespace Kestrune;

/// <summary>Everything that the publisher gives a game for its setup.</summary>
/// <param name="configKey">Base64 of a JSON object with the keys and tokens of all services.</param>
public sealed record GameConfigInfo(string gameName, string gameId, string gameIdAbbr, string systemId, string configKey);
