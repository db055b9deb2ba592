using System.Globalization;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Short ways for the scripts to what they need everywhere. The client's own code goes there directly. Main thread.
/// </summary>
public static partial class UtilCS
{
    private const string chars = "ABCDEFGHIJKLMNOPQRSTUWVXYZ0123456789abcdefghijklmnopqrstuvwxyz";

    private static readonly Random random = new();

    /// <summary>Kept for the scripts, which time themselves with it.</summary>
    public static long m_beginTime { get; set; }

    // Servers and scripts know the client as its phone build, wherever it runs.

    public static bool IsAndroid() => true;

    public static bool IsEngineEditor() => false;

    public static bool IsPC() => false;

    public static bool IsIOS() => false;

    public static bool IsInEditorButNoPlaying() => false;

    public static bool IsCodeHotFix() => false;

    public static bool IsPlaying() => App.IsPlaying;

    public static bool IsConnectedInternet() => Device.Reachability != Reachability.None;

    /// <summary>Whether the preferences mark this as a test version.</summary>
    public static bool IsTestViersion() => PlayerPrefsUtil.GetInt(PPDefine.PP_Test_Version) == 1;

    /// <summary>Adds or removes a listener; removing fails where the id has none.</summary>
    public static void RegisterEvent(bool isAdd, int eventId, Action listener) =>
        new EventId(eventId).Listen(listener, isAdd);

    /// <inheritdoc cref="RegisterEvent(bool, int, Action)"/>
    public static void RegisterEvent<T>(bool isAdd, int eventId, Action<T> listener) =>
        new EventId<T>(eventId).Listen(listener, isAdd);

    /// <summary>Adds or removes a listener for messages of one kind from the game server.</summary>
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

    /// <summary>Adds a callback for pointer events on a button, or removes all there are, of whatever kind.</summary>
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

    /// <summary>Real seconds since the application started.</summary>
    public static float GetNowTime() => (float)Clock.RealNow;

    /// <summary>Milliseconds since the beginning of 1970, UTC.</summary>
    public static long GetTimeSpan() => TimeUtil.GetTimeStamp();

    /// <summary>Switches an object on or off, if it is there.</summary>
    public static void SetActive(SceneObject? go, bool isActive) => UIUtil.SetGoActive(go, isActive);

    public static string StringFormat(string s, params object?[] objects) =>
        string.Format(CultureInfo.InvariantCulture, s, objects);

    /// <summary>Letters and digits by chance. Good for names, not for secrets.</summary>
    public static string GetRandomStr(int length) => new(random.GetItems<char>(chars, length));

    /// <summary>Reads a JSON array of arrays, such as [[1,2],[3]].</summary>
    public static T[][]? StringTo2Arr<T>(string json) => Orv.JsonHelper.FromJson<T[][]>(json);

    /// <summary>The same for scripts, which have one kind of list for all values.</summary>
    public static JsonNode? StringTo2Arr(string json) => JsonNode.Parse(json);

    /// <summary>
    /// Puts a copy of a template that the application carries below a UI object and lets it fill that; null when there
    /// is no such template.
    /// </summary>
    public static SceneObject? LoadAndInstantiateAssetFromResources(string path, Transform parent)
    {
        if (CarriedAssets.Load<SceneObject>(path) is not { } template)
        {
            return null;
        }

        var copy = SceneObject.Instantiate(template, parent);
        copy.Layer = Define.LayerIntUI;
        copy.Transform.SetParentAndReset(parent);
        var rect = UiRect.Of(copy);
        (rect.OffsetMin, rect.OffsetMax) = (default, default);
        return copy;
    }

    public static void QuitGame() => App.Quit();

    public static void CrashReporterSetUserId(string roleName) => CrashReporter.UserId = roleName;

    /// <summary>Kept for the scripts; measures nothing.</summary>
    public static void StartPerformanceTest()
    {
    }
}
