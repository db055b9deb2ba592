using FleetEngine;

namespace FleetClient;

/// <summary>
/// Receives responses of the publisher's platform and passes them to the callbacks. The platform sends them as messages to
/// the object with this name.
/// </summary>
public sealed class QuorvexSdkCallBack : Component
{
    public const string GAMEOBJECT = "QuorvexSdk";

    private static readonly Lock instanceLock = new();

    /// <summary>Returns the receiver, creating it if necessary. It persists across scenes.</summary>
    public static QuorvexSdkCallBack Init()
    {
        lock (instanceLock)
        {
            var sceneObject = SceneObject.Find(GAMEOBJECT) ?? new SceneObject(GAMEOBJECT);
            if (sceneObject.GetComponent<QuorvexSdkCallBack>() is { } existing)
            {
                return existing;
            }

            sceneObject.KeepAcrossScenes();
            return sceneObject.AddComponent<QuorvexSdkCallBack>();
        }
    }

    public void InitCallBack(string data) => EngineLog.Info("InitCallBack " + data);

    public void LoginCallBack(string data) => InvokeCallback(QuorvexSdk.Instance.LoginEvent, data, "LoginEvent");

    public void PayCallBack(string data) => InvokeCallback(QuorvexSdk.Instance.PayEvent, data, "PayEvent");

    public void LogoutCallBack(string data) => InvokeCallback(QuorvexSdk.Instance.LogoutEvent, data, "LogoutEvent");

    public void QuitCallBack(string data) => InvokeCallback(QuorvexSdk.Instance.QuitEvent, data, "QuitEvent");

    public void RedeemCallBack(string data)
    {
    }

    public void StorePayCallBack(string data)
    {
    }

    public void UniversalLinkCallBack(string data)
    {
    }

    private static void InvokeCallback(Action<string>? callback, string data, string eventName)
    {
        if (callback is null)
        {
            EngineLog.Info($"{eventName} object is null");
            return;
        }

        callback(data);
    }
}
