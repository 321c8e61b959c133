namespace Kestrune;

/// <summary>
/// The service that tunes the game remotely and runs campaigns in it. It passes new values to <see cref="LiveVariables.Deliver"/>. It must
/// not keep the dictionaries that it gets.
/// </summary>
public interface ILiveOperations
{
    /// <summary>Called once, when the variables and actions have been defined. The service must not send anything yet.</summary>
    void Configure(string appVersion, string appId, string key, bool isDevelopment);

    /// <summary>Called once, when the player has given consent.</summary>
    void Start(Action<bool> started);

    void SetUserId(string userId);
    void SetUserAttributes(Fields attributes);
    void Track(string eventName, Fields? parameters = null);
    void TrackPurchase(string eventName, double value, string currencyCode, Fields parameters);

    /// <param name="responder">Called with the action's arguments each time the service runs the action.</param>
    void DefineAction(string name, KSActionKind kind, KSArgs arguments, Action<Fields> responder);
    void ForceContentUpdate(Action? done);
}
