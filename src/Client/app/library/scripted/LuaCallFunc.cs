using FleetEngine;

namespace FleetClient;

/// <summary>
/// What scripts ask of the client that no object of theirs can do. Everything here hands on to its owner; code of the
/// client goes there directly. Main thread.
/// </summary>
[Scripted]
public static partial class LuaCallFunc
{
    public static void TriggerEvent(int eventId, int parm) => EventManager.Instance.TriggerEvent(eventId, parm);

    public static void TriggerEvent(int eventId, string parm) => EventManager.Instance.TriggerEvent(eventId, parm);

    public static void TriggerEvent(int eventId, bool parm) => EventManager.Instance.TriggerEvent(eventId, parm);

    public static void TriggerEvent(int eventId, int parm1, bool parm2) =>
        EventManager.Instance.TriggerEvent(eventId, parm1, parm2);

    public static void TriggerEvent(int eventId, int parm1, bool parm2, bool parm3) =>
        EventManager.Instance.TriggerEvent(eventId, parm1, parm2, parm3);

    /// <summary>For a note in a battle, with the id Battle_Add_Notes.</summary>
    public static void TriggerEvent(int eventId, BattleNoteTypeEnum kind, string text) =>
        EventManager.Instance.TriggerEvent(eventId, kind, text);

    public static int GetInt(string keyString, int defualtValue) => PlayerPrefsUtil.GetInt(keyString, defualtValue);

    public static void SetInt(string keyString, int value) => PlayerPrefsUtil.SetInt(keyString, value);

    public static string GetSettingValue(string key) => Player.Instance.GetSettingString(key);

    public static int GetSettingValueInt(string key) => Player.Instance.GetSettingInt(key);

    public static void SystemCopyBuffer(string inputString) => App.Clipboard = inputString;

    /// <summary>
    /// Opens a web page in the system's browser. The publisher's platform, which would log the player in there, has no
    /// form for desktops, and nothing else gets the login's data.
    /// </summary>
    public static void OpenURL(string url) => App.OpenAddress(url);

    public static void CloseURL()
    {
    }

    public static void GetNoticeInfo() => Ports.Account.FetchNotices();

    public static void StartStopWatch(string name) => StopWatchHelper.StartStopWatch(name);

    public static void EndStopWatch(string name) => StopWatchHelper.EndStopWatch(name);

    // Scripts still call these; this build neither tests nor measures there.

    public static void CallFuncTest(int num, string str)
    {
    }

    public static void BeginSample(string name)
    {
    }

    public static void EndSample()
    {
    }
}
