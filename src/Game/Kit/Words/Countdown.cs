namespace Vorniks;

public static class Countdown
{
    /// <summary>Shows 02:03:04, and may be called in every frame. What is over shows as zero.</summary>
    public static void SetCountdown(this Label label, TimeSpan left, bool withDays = false)
    {
        Span<char> text = stackalloc char[32];
        label.SetText(text[..CommonUtils.FormatTimeInterval(left < TimeSpan.Zero ? TimeSpan.Zero : left, withDays, text)]);
    }

    /// <summary>A routine for a window that goes on by itself: it says in how many seconds, and then does.</summary>
    public static IEnumerator<Wait> AutoContinue(this Label label, int seconds, Action goOn)
    {
        for (var left = seconds; left > 0; left--)
        {
            label.Bind("AUTO_CONTINUE_IN", left);
            yield return Wait.Seconds(1);
        }
        goOn();
    }
}
