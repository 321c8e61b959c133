namespace Vorniks.Backend;

/// <summary>Thrown to end a call with this answer, and to undo what the call has written.</summary>
public sealed class Refusal(Answer answer) : Exception($"Refused with status {answer.Status}")
{
    public const string NoToken = "AUT001";
    public const string UnknownToken = "AUT002";
    public const string BadField = "AUT005";
    public const string Banned = "AUT006";
    public const string WrongSecret = "AUT008";
    public const string OldVersion = "version_not_supported";

    /// <summary>Answers {"error": code}.</summary>
    public Refusal(string code) : this(Answer.Error(code)) { }

    public Answer Answer => answer;
}
