/*
 * Checks the name first, then the identity, and shows a message for the first empty one; only two
 * non-empty texts reach AntiAddictionManager2.
 */
namespace FleetClient;

/// <summary>Sends the player's legal name for verification.</summary>
public sealed class LoginAuthenticationCtrl : BaseCtrlSingleton<LoginAuthenticationCtrl>
{
    public void C2SAntiAddictionAuth(string? name, string? identity)
    {
        // Null counts as empty; the panel passes null when its input field is missing.
        if (string.IsNullOrEmpty(name))
        {
            CSharpCallLuaPort.Instance.ShowFlutter("名字不能为空");
        }
        else if (string.IsNullOrEmpty(identity))
        {
            CSharpCallLuaPort.Instance.ShowFlutter("身份证不能为空");
        }
        else
        {
            AntiAddictionManager2.Instance.C2SAntiAddictionAuth(name, identity);
        }
    }
}
