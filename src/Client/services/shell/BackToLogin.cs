using System.Collections;
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>Ends the session and returns to the first scene, which runs the start again. Main thread only.</summary>
public static class BackToLogin
{
    /// <summary>Ends the session over the next two frames, then loads the first scene.</summary>
    /// <param name="isLogout">True to log out of the account as well, which deletes its saved name and password.</param>
    /// <param name="onBeforeLoad">Called last, just before the first scene is loaded.</param>
    public static void EndSession(bool isLogout, Action? onBeforeLoad = null) =>
        CoroutineEx.Start(EndSessionRoutine(isLogout, onBeforeLoad));

    /// <summary>Shows a message box whose only button returns to the login.</summary>
    public static void ShowMessage(string content, bool isLogout = false) =>
        CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
        {
            m_contentText = content,
            m_buttonOkText = "返回登录",
            m_actionButtonOk = () => EndSession(isLogout),
        });

    private static IEnumerator EndSessionRoutine(bool isLogout, Action? onBeforeLoad)
    {
        Ports.Battle.Abort();
        yield return null;

        MessageBox.Dispose();
        Ports.Scripts.Logout();
        if (isLogout)
        {
            Player.Instance.SwitchAccount("");
            PlayerPrefsUtil.DeleteKey(PPDefine.PP_LastLoginPassword);
            if (QuorvexSdk.IsUsed)
            {
                QuorvexSdk.Instance.Logout(static result => EngineLog.Info($"logout 22222:{result}"));
            }
        }

        // Reset this in case an intro film was interrupted: the next login would wait for its end.
        GlobalDefine.VideoState = EVideoState.None;
        onBeforeLoad?.Invoke();
        Scenes.Load(Scenes.FirstScene);
    }
}
