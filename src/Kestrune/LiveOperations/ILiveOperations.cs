namespace Kestrune;

/// <summary>
/// The service that tunes the game from afar and runs campaigns in it. Values it hands to <see cref="LiveVariables.Deliver"/>. It
/// must not keep the dictionaries that it is given.
/// </summary>
public interface ILiveOperations
{
    /// <summary>Called once, when the variables and actions are defined. Nothing may be sent yet.</summary>
    void Configure(string appVersion, string appId, string key, bool isDevelopment);

    /// <summary>Called once, when the player has given his consent.</summary>
    void Start(Action<bool> started);

    void SetUserId(string userId);
    void SetUserAttributes(Fields attributes);
    void Track(string eventName, Fields? parameters = null);
    void TrackPurchase(string eventName, double value, string currencyCode, Fields parameters);

    /// <param name="responder">Is given the action's arguments whenever the service runs it.</param>
    void DefineAction(string name, KSActionKind kind, KSArgs arguments, Action<Fields> responder);
    void ForceContentUpdate(Action? done);
}
