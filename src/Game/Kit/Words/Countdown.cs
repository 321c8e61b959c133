namespace Vorniks;

public static class Countdown
{
    /// <summary>Shows 02:03:04, and may be called in every frame. What is over shows as zero.</summary>
    public static void SetCountdown(this Label label, TimeSpan left, bool withDays = false)
    {
        Span<char> text = stackalloc char[32];
        label.SetText(text[..CommonUtils.FormatTimeInterval(left < TimeSpan.Zero ? TimeSpan.Zero : left, withDays, text)]);
    }
}
