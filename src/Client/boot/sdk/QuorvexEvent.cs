namespace FleetClient;

/// <summary>
/// Callbacks that receive the responses of the publisher's platform as JSON. There is one per kind of request; a new request
/// replaces it.
/// </summary>
public abstract class QuorvexEvent
{
    protected Action<string>? payEvent;
    protected Action<string>? loginEvent;
    protected Action<string>? logoutEvent;
    protected Action<string>? quitEvent;
    protected Action<string>? adEvent;

    public Action<string>? PayEvent { get => payEvent; set => payEvent = value; }

    public Action<string>? LoginEvent { get => loginEvent; set => loginEvent = value; }

    public Action<string>? LogoutEvent { get => logoutEvent; set => logoutEvent = value; }

    public Action<string>? QuitEvent { get => quitEvent; set => quitEvent = value; }

    public Action<string>? AdEvent { get => adEvent; set => adEvent = value; }
}
