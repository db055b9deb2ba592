namespace FleetClient;

// The session's end and the scripts themselves.
public static partial class UtilCS
{
    /// <inheritdoc cref="BackToLogin.Go"/>
    public static void ReturnToMainScene(bool isLogout, Action? action = null) => BackToLogin.Go(isLogout, action);

    /// <inheritdoc cref="BackToLogin.Offer"/>
    public static void ShowTipsReturnToMainScene(string content, bool isLogout = false) =>
        BackToLogin.Offer(content, isLogout);

    /// <inheritdoc cref="ClientMemory.Clear"/>
    public static void ClearMemory() => ClientMemory.Clear();

    /// <summary>A function of the scripts made from its text; null while no scripts run.</summary>
    public static object? LoadString(string str) => Ports.Scripts.Compile(str, "chunk");

    /// <inheritdoc cref="ScriptCipher.Encrypt"/>
    public static byte[] EncryptByte(byte[] byteData) => ScriptCipher.Encrypt(byteData);

    /// <inheritdoc cref="ScriptCipher.Decrypt"/>
    public static byte[] DecryptByte(byte[] byteData) => ScriptCipher.Decrypt(byteData);
}
