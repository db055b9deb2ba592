namespace FleetClient;

/// <summary>Leads the shell to those parts of the client that are there.</summary>
internal sealed class ShellNeighbours : IShellNeighbours
{
    public void CloseMessageBoxes() => MessageBox.Dispose();

    public void SetClickVolume(float value) => AudioManagerML.Instance.SetVolume(value);

    public void LogoutOfPlatform(Action<string> answer) => QuorvexSdk.Instance.Logout(answer);

    public void SetCrashUserId(string roleName) => CrashReporter.UserId = roleName;
}
