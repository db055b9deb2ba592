using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

// The end of the login: scripts say that they are ready, the server answers, and the lobby or a broken battle goes on.
public static partial class LuaCallFunc
{
    private const string OpeningFilm = "Begin.mp4";

    private static S2CFightEnter? fightEnterData;
    private static bool isBackToBattle;

    /// <summary>The scripts are ready: asks the server to begin.</summary>
    public static void InitLoginComplete()
    {
        isBackToBattle = false;
        NetworkManager.Instance.C2SInitialized();
    }

    /// <summary>Whether there is a battle to go back to.</summary>
    public static bool IsBackToBattle() => isBackToBattle;

    /// <summary>Goes back to the battle that the server has told of.</summary>
    public static void BackToBattle()
    {
        UIManagerCS.Instance.Close(PanelIdEnum.Login);
        if (fightEnterData is { } battle)
        {
            Battle?.Resume(battle);
        }

        // A battle that loads keeps the loading screen until it opens.
        if (!Ports.Battle.IsEntered)
        {
            UIEvents.UpdateLoading.Raise(100);
        }
    }

    /// <summary>The server has begun. Messages held back until now come after this.</summary>
    /// <exception cref="InvalidOperationException">The scripts have no table that could take the login.</exception>
    internal static void S2CInitializedBack(S2CFightEnter? s2cFightEnter)
    {
        AudioManagerML.Instance.Destroy();
        (fightEnterData, isBackToBattle) = (s2cFightEnter, s2cFightEnter is not null);
        var isAfterFilm = GlobalDefine.VideoState == EVideoState.BeginToBattle;
        if (!isAfterFilm && !isBackToBattle)
        {
            LoadingCompleteSync();
        }

        CSharpCallLuaPort.Instance.Init();
        CSharpCallLuaPort.Instance.LoginNetMsg(LuaManager.Instance.LoginNetMsg);
        CSharpCallLuaPort.Instance.CallLuaInitComplete();
        if (isAfterFilm)
        {
            LuaManager.Instance.CallLuaFun(nameof(CSharpCallLuaPort), "OnVideoPlayFinish", OpeningFilm);
            GlobalDefine.VideoState = EVideoState.None;
        }
    }

    /// <summary>Shows the lobby. A panel that fails to close doesn't keep the scripts from their login.</summary>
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
