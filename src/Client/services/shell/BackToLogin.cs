using System.Collections;
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>The end of a session: back to the first scene, where the start runs again. Main thread.</summary>
public static class BackToLogin
{
    /// <summary>
    /// Ends the session over the next two frames and loads the first scene. A logout also forgets the player.
    /// </summary>
    /// <param name="isLogout">Whether the player leaves the account, too.</param>
    /// <param name="action">Runs last, before the scene is loaded.</param>
    public static void Go(bool isLogout, Action? action = null) => CoroutineEx.Start(Return(isLogout, action));

    /// <summary>Shows a text whose only button ends the session.</summary>
    public static void Offer(string content, bool isLogout = false) =>
        CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
        {
            m_contentText = content,
            m_buttonOkText = "返回登录",
            m_actionButtonOk = () => Go(isLogout),
        });

    private static IEnumerator Return(bool isLogout, Action? action)
    {
        Ports.Battle.Abort();
        yield return null;

        MessageBox.Dispose();
        Ports.Scripts.Logout();
        if (isLogout)
        {
            Player.ForgetAccount();
            if (QuorvexSdk.IsUsed)
            {
                QuorvexSdk.Instance.Logout(static answer => EngineLog.Info($"logout 22222:{answer}"));
            }
        }

        // An opening film that this cut short would have the next login wait for its end.
        GlobalDefine.VideoState = EVideoState.None;
        action?.Invoke();
        Scenes.Load(Scenes.FirstScene);
    }
}
