namespace Vorniks;

public static class Countdown
{
    /// <summary>Shows the time that is left, such as 02:03:04; never less than zero. May be called in every frame.</summary>
    public static void SetCountdown(this Label label, TimeSpan left, bool withDays = false)
    {
        Span<char> text = stackalloc char[32];
        label.SetText(text[..CommonUtils.FormatTimeInterval(left < TimeSpan.Zero ? TimeSpan.Zero : left, withDays, text)]);
    }

    /// <summary>A routine for a window that continues by itself: the label counts down the seconds, then the action is called.</summary>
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
