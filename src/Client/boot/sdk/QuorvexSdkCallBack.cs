using FleetEngine;

namespace FleetClient;

/// <summary>
/// Receives responses of the publisher's platform and passes them to the callbacks. The platform sends them as messages to
/// the object with this name.
/// </summary>
public sealed class QuorvexSdkCallBack : Component
{
    public const string GAMEOBJECT = "QuorvexSdk";

    private static readonly Lock gate = new();

    /// <summary>Returns the receiver, creating it if necessary. It persists across scenes.</summary>
    public static QuorvexSdkCallBack Init()
    {
        lock (gate)
        {
            var place = SceneObject.Find(GAMEOBJECT) ?? new SceneObject(GAMEOBJECT);
            if (place.GetComponent<QuorvexSdkCallBack>() is { } known)
            {
                return known;
            }

            place.KeepAcrossScenes();
            return place.AddComponent<QuorvexSdkCallBack>();
        }
    }

    public void InitCallBack(string data) => EngineLog.Info("InitCallBack " + data);

    public void LoginCallBack(string data) => Tell(QuorvexSdk.Instance.LoginEvent, data, "LoginEvent");

    public void PayCallBack(string data) => Tell(QuorvexSdk.Instance.PayEvent, data, "PayEvent");

    public void LogoutCallBack(string data) => Tell(QuorvexSdk.Instance.LogoutEvent, data, "LogoutEvent");

    public void QuitCallBack(string data) => Tell(QuorvexSdk.Instance.QuitEvent, data, "QuitEvent");

    public void RedeemCallBack(string data)
    {
    }

    public void StorePayCallBack(string data)
    {
    }

    public void UniversalLinkCallBack(string data)
    {
    }

    private static void Tell(Action<string>? listener, string data, string name)
    {
        if (listener is null)
        {
            EngineLog.Info($"{name} object is null");
            return;
        }

        listener(data);
    }
}
