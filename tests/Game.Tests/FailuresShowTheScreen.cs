using System.Runtime.CompilerServices;
using Xunit.Sdk;

namespace Vorniks.Tests;

/// <summary>
/// Adds to the message of every failed assertion what the game had in view. It does so as the assertion is thrown, for a game that
/// the test has made is gone when its runner hears of it.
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
            // One that repeats another, as Assert.All does, has it already.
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
