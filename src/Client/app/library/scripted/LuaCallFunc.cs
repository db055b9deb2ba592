using FleetEngine;

namespace FleetClient;

/// <summary>
/// C# functions for scripts. Each only forwards to the class that implements it; C# code calls that class directly. Main
/// thread only.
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

    /// <summary>Adds a note to a battle. The event id must be Battle_Add_Notes.</summary>
    public static void TriggerEvent(int eventId, BattleNoteTypeEnum noteType, string text) =>
        EventManager.Instance.TriggerEvent(eventId, noteType, text);

    public static int GetInt(string keyString, int defaultValue) => PlayerPrefsUtil.GetInt(keyString, defaultValue);

    public static void SetInt(string keyString, int value) => PlayerPrefsUtil.SetInt(keyString, value);

    public static string GetSettingValue(string key) => Player.Instance.GetSettingString(key);

    public static int GetSettingValueInt(string key) => Player.Instance.GetSettingInt(key);

    public static void SystemCopyBuffer(string inputString) => App.Clipboard = inputString;

    /// <summary>
    /// Opens a web page in the system's browser. The player isn't logged in there, because the publisher's platform doesn't
    /// support desktops and login data is given to nobody else.
    /// </summary>
    public static void OpenURL(string url) => App.OpenWebPage(url);

    public static void CloseURL()
    {
    }

    public static void GetNoticeInfo() => Ports.Account.FetchNotices();

    public static void StartStopWatch(string name) => StopWatchHelper.StartStopWatch(name);

    public static void EndStopWatch(string name) => StopWatchHelper.EndStopWatch(name);

    // Do nothing; kept as part of the script API.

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
