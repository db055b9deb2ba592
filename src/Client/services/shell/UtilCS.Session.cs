using System.Collections;
using FleetEngine;
using Orv;

namespace FleetClient;

// The end of a session: back to the first scene, where the start runs again.
public static partial class UtilCS
{
    /// <summary>
    /// Ends the session over the next two frames and loads the first scene. A logout also forgets all preferences.
    /// </summary>
    /// <param name="isLogout">Whether the player leaves the account, too.</param>
    /// <param name="action">Runs last, before the scene is loaded.</param>
    public static void ReturnToMainScene(bool isLogout, Action? action = null) =>
        CoroutineEx.Start(Return(isLogout, action));

    /// <summary>Shows a text whose only button ends the session.</summary>
    public static void ShowTipsReturnToMainScene(string content, bool isLogout = false) =>
        EventManager.Instance.TriggerEvent(EventIdDefine.Common_ShowTopPopup, new TopPopupInfo
        {
            m_contentText = content,
            m_buttonOkText = "返回登录",
            m_actionButtonOk = () => ReturnToMainScene(isLogout),
        });

    /// <summary>Lets go of whatever nothing uses any more. Takes a while, so best between scenes.</summary>
    public static void ClearMemory()
    {
        Neighbours.ClearScriptMemory();
        CarriedAssets.UnloadUnused();
        GC.Collect();
    }

    private static IEnumerator Return(bool isLogout, Action? action)
    {
        Neighbours.DestroyBattleLoader();
        yield return null;

        Neighbours.CloseMessageBoxes();
        Neighbours.LogoutScripts();
        if (isLogout)
        {
            PlayerPrefsUtil.ClearAll();
            if (GlobalDefine.IsEnableQuorvexSDK && !GlobalDefine.IsEditor)
            {
                Neighbours.LogoutOfPlatform(static answer => EngineLog.Info($"logout 22222:{answer}"));
            }
        }

        action?.Invoke();
        Scenes.Load(Scenes.FirstScene);
    }
}
