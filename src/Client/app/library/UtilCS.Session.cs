namespace FleetClient;

// End of the session, memory, and access to the script engine.
public static partial class UtilCS
{
    /// <inheritdoc cref="BackToLogin.EndSession"/>
    public static void ReturnToMainScene(bool isLogout, Action? action = null) => BackToLogin.EndSession(isLogout, action);

    /// <inheritdoc cref="BackToLogin.ShowMessage"/>
    public static void ShowTipsReturnToMainScene(string content, bool isLogout = false) =>
        BackToLogin.ShowMessage(content, isLogout);

    /// <inheritdoc cref="ClientMemory.Clear"/>
    public static void ClearMemory() => ClientMemory.Clear();

    /// <summary>Compiles script source code to a function. Null while no scripts are running.</summary>
    public static object? LoadString(string str) => Ports.Scripts.Compile(str, "chunk");

    /// <inheritdoc cref="ScriptCipher.Encrypt"/>
    public static byte[] EncryptByte(byte[] byteData) => ScriptCipher.Encrypt(byteData);

    /// <inheritdoc cref="ScriptCipher.Decrypt"/>
    public static byte[] DecryptByte(byte[] byteData) => ScriptCipher.Decrypt(byteData);
}
