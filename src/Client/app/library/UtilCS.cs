using System.Globalization;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shortcuts for scripts to frequently used functions. C# code calls those functions directly. Main thread only.
/// </summary>
public static partial class UtilCS
{
    private const string AlphanumericChars = "ABCDEFGHIJKLMNOPQRSTUWVXYZ0123456789abcdefghijklmnopqrstuvwxyz";

    private static readonly Random random = new();

    /// <summary>Not used by C# code; scripts store a start time here for their own measurements.</summary>
    public static long m_beginTime { get; set; }

    // The client always identifies itself to servers and scripts as the Android build.

    public static bool IsAndroid() => true;

    public static bool IsEngineEditor() => false;

    public static bool IsPC() => false;

    public static bool IsIOS() => false;

    public static bool IsInEditorButNoPlaying() => false;

    public static bool IsCodeHotFix() => false;

    public static bool IsPlaying() => App.IsPlaying;

    public static bool IsConnectedInternet() => Device.Reachability != Reachability.None;

    /// <summary>True if the preferences mark this installation as a test version.</summary>
    public static bool IsTestViersion() => PlayerPrefsUtil.GetInt(PPDefine.PP_Test_Version) == 1;

    /// <summary>Adds or removes an event listener. Removing throws if the event has no listeners.</summary>
    public static void RegisterEvent(bool isAdd, int eventId, Action listener) =>
        new EventId(eventId).Listen(listener, isAdd);

    /// <inheritdoc cref="RegisterEvent(bool, int, Action)"/>
    public static void RegisterEvent<T>(bool isAdd, int eventId, Action<T> listener) =>
        new EventId<T>(eventId).Listen(listener, isAdd);

    /// <summary>Adds or removes a listener for one type of message from the game server.</summary>
    public static void RegisterNetMsgEvent(bool isAdd, int protoId, Action<NetMsg> listener)
    {
        if (isAdd)
        {
            NetworkManager.Instance.AddListener(protoId, listener);
        }
        else
        {
            NetworkManager.Instance.RemoveListener(protoId, listener);
        }
    }

    /// <summary>
    /// Adds a callback for a pointer event of a button. With <paramref name="isAdd"/> false, removes all callbacks of all
    /// event types.
    /// </summary>
    public static void RegisterUIEvent(
        bool isAdd, Component buttonCus, PointerEventKind eventID, Action<PointerEvent> callBack)
    {
        if (isAdd)
        {
            UIUtil.AddUIEventByET(buttonCus.Owner, eventID, callBack);
        }
        else
        {
            UIUtil.ClearUIEventByET(buttonCus.Owner);
        }
    }

    /// <summary>Seconds since the application started, independent of the game speed.</summary>
    public static float GetNowTime() => (float)Clock.RealNow;

    /// <summary>Unix time in milliseconds.</summary>
    public static long GetTimeSpan() => TimeUtil.GetTimeStamp();

    /// <summary>Activates or deactivates an object. Ignores null.</summary>
    public static void SetActive(SceneObject? sceneObject, bool isActive) => UIUtil.SetGoActive(sceneObject, isActive);

    public static string StringFormat(string s, params object?[] args) =>
        string.Format(CultureInfo.InvariantCulture, s, args);

    /// <summary>Random letters and digits. Not cryptographically secure.</summary>
    public static string GetRandomStr(int length) => new(random.GetItems<char>(AlphanumericChars, length));

    /// <summary>Parses a JSON array of arrays, such as [[1,2],[3]].</summary>
    public static T[][]? StringTo2Arr<T>(string json) => Orv.JsonHelper.FromJson<T[][]>(json);

    /// <summary>Parses a JSON array for scripts, which don't have typed lists.</summary>
    public static JsonNode? StringTo2Arr(string json) => JsonNode.Parse(json);

    /// <summary>Creates an instance of a built-in prefab that fills its parent. Null if the prefab doesn't exist.</summary>
    public static SceneObject? LoadAndInstantiateAssetFromResources(string path, Transform parent)
    {
        if (ApplicationAssets.Load<SceneObject>(path) is not { } prefab)
        {
            return null;
        }

        var instance = SceneObject.Instantiate(prefab, parent);
        instance.Layer = Define.LayerIntUI;
        instance.Transform.SetParentAndReset(parent);
        var rect = UiRect.Of(instance);
        (rect.OffsetMin, rect.OffsetMax) = (default, default);
        return instance;
    }

    public static void QuitGame() => App.Quit();

    public static void CrashReporterSetUserId(string roleName) => CrashReporter.UserId = roleName;

    /// <summary>Does nothing; kept as part of the script API.</summary>
    public static void StartPerformanceTest()
    {
    }
}
