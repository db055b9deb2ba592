using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

// End of the login: the scripts report that they are ready, the server replies, and the client opens the lobby or resumes a
// battle.
public static partial class LuaCallFunc
{
    private const string OpeningVideo = "Begin.mp4";

    private static S2CFightEnter? fightEnterData;
    private static bool isBackToBattle;

    /// <summary>Called by the scripts when they are ready. Tells the server to start the session.</summary>
    public static void InitLoginComplete()
    {
        isBackToBattle = false;
        NetworkManager.Instance.C2SInitialized();
    }

    /// <summary>True if there is a battle to resume.</summary>
    public static bool IsBackToBattle() => isBackToBattle;

    /// <summary>Resumes the battle that the server has sent.</summary>
    public static void BackToBattle()
    {
        UIManagerCS.Instance.Close(PanelIdEnum.Login);
        if (fightEnterData is { } battle)
        {
            Battle?.ResumeBattle(battle);
        }

        // If a battle is loading, the loading screen stays open until it starts.
        if (!Ports.Battle.IsEntered)
        {
            UIEvents.UpdateLoading.Raise(100);
        }
    }

    /// <summary>
    /// Called when the server has started the session. Messages that the server has held back arrive after this.
    /// </summary>
    /// <exception cref="InvalidOperationException">The scripts have no table that can receive the login data.</exception>
    internal static void S2CInitializedBack(S2CFightEnter? s2cFightEnter)
    {
        AudioManagerML.Instance.Destroy();
        (fightEnterData, isBackToBattle) = (s2cFightEnter, s2cFightEnter is not null);
        var isAfterOpeningVideo = GlobalDefine.VideoState == EVideoState.BeginToBattle;
        if (!isAfterOpeningVideo && !isBackToBattle)
        {
            LoadingCompleteSync();
        }

        CSharpCallLuaPort.Instance.Init();
        CSharpCallLuaPort.Instance.LoginNetMsg(LuaManager.Instance.LoginNetMsg);
        CSharpCallLuaPort.Instance.CallLuaInitComplete();
        if (isAfterOpeningVideo)
        {
            LuaManager.Instance.CallLuaFun(nameof(CSharpCallLuaPort), "OnVideoPlayFinish", OpeningVideo);
            GlobalDefine.VideoState = EVideoState.None;
        }
    }

    /// <summary>
    /// Shows the lobby. If a panel can't be closed, the error is only logged, so that the scripts still get their login
    /// data.
    /// </summary>
    private static void LoadingCompleteSync()
    {
        try
        {
            UIEvents.CloseLoading.Raise();
            UIManagerCS.Instance.Close(PanelIdEnum.Login);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, nameof(LoadingCompleteSync));
        }
    }
}
