using System.Runtime.CompilerServices;
using Xunit.Sdk;

namespace Vorniks.Tests;

/// <summary>
/// Adds the texts on the game's screen to the message of every failed assertion. This happens when the assertion is thrown, because the
/// test has disposed of its game before the test runner gets the exception.
/// </summary>
static class FailuresShowTheScreen
{
    [ThreadStatic] static bool isLooking;

    [ModuleInitializer]
    internal static void Begin() => AppDomain.CurrentDomain.FirstChanceException += (_, thrown) =>
    {
        if (isLooking || thrown.Exception is not XunitException failure || !World.RunsHere) return;
        isLooking = true;
        try
        {
            // A failure that repeats another, as with Assert.All, already includes the screen.
            if (!failure.Message.Contains(Headless.Screen)) MessageOf(failure) += $"\n{Headless.Screen}";
        }
        finally
        {
            isLooking = false;
        }
    };

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_message")]
    static extern ref string MessageOf(Exception failure);
}
