/*
 * Backs all four properties of Ports until Ports.Set replaces them, so callers can use a port at
 * any time without a null check. The object holds no state: its properties give 0, null or false,
 * and its methods do nothing. A subclass overrides what it needs and goes to the one-argument
 * Ports.Set, which puts that single object behind all four interfaces.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Null object for all ports: returns default values and ignores commands. Derive from it to implement only some members.
/// </summary>
public class NullPorts : IScriptService, IPanelService, IAccountService, IBattleService
{
    public virtual long AccountId => 0;

    public virtual string? Token => null;

    public virtual int LoginNodeId => 0;

    public virtual S2CFightEnter? EnterMessage => null;

    public virtual bool IsEntered => false;

    public virtual bool NeedsServer => false;

    public virtual bool IsGuide => false;

    public virtual bool IsOver => false;

    public virtual void Start()
    {
    }

    public virtual void SaveLogin(NetMsg loginReply)
    {
    }

    public virtual void NotifyServerReady(S2CFightEnter? battleToResume)
    {
    }

    public virtual void Logout()
    {
    }

    public virtual void ClearMemory()
    {
    }

    public virtual object? Compile(string text, string chunkName) => null;

    /// <summary>
    /// Null rather than "", because the interface keeps "" for an id that running scripts don't
    /// know.
    /// </summary>
    public virtual string? GetMessageName(int protoId) => null;

    public virtual void ShowNetDelay(int milliseconds)
    {
    }

    public virtual bool IsShowLog() => false;

    public virtual void ShowToast(string text)
    {
    }

    public virtual void OpenLoginQueue(LoginQueueInfo queueInfo)
    {
    }

    public virtual void CloseLoginQueue()
    {
    }

    public virtual void PlayOpeningFilm()
    {
    }

    public virtual void CloseNoticeBoard()
    {
    }

    public virtual void OpenWebPage(string url)
    {
    }

    public virtual void FetchNotices()
    {
    }

    public virtual void ClearEnterMessage()
    {
    }

    public virtual bool HasListener(int protoId) => false;

    public virtual void Dispatch(int protoId, byte[] body)
    {
    }

    public virtual void Abort()
    {
    }
}
