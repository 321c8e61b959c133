/*
 * Names the SDK and its version as constants compiled into callers.
 */
namespace Kestrune;

public static class KSSDKVersion
{
    public const string name = "ks-ostrel-sdk", version = "3.2.10";
}
