namespace FleetClient;

// Panels, scenes and messages to the player.
public sealed partial class CSharpCallLuaPort
{
    /// <summary>Opens a panel of the scripts.</summary>
    public void ShowModule(int moduleId, params object?[] paramsData) =>
        port?.ShowModule(moduleId, paramsData);

    public void CloseModule(int moduleId) => port?.CloseModule(moduleId);

    /// <summary>The scene that the scripts show; 0 while there is none.</summary>
    public int GetCurrSceneId() => port?.GetCurrSceneId() ?? 0;

    public bool IsLoadFinish() => port?.IsLoadFinish() ?? false;

    public void SetScreenCameraActive(bool isActive) => port?.SetScreenCameraActive(isActive);

    public void SetScreenCameraActiveByUI(bool isActive) =>
        port?.SetScreenCameraActiveByUI(isActive);

    /// <summary>Whether the scene can be shown.</summary>
    public bool IsCurScenePrepaired() => port?.IsCurScenePrepaired() ?? false;

    /// <summary>The picture behind panels in the present scene.</summary>
    public string? GetCurSceneMaskFullPath() => port?.GetCurSceneMaskFullPath();

    /// <summary>A short text that floats away by itself; the scripts are not asked.</summary>
    public void ShowFlutter(string msg) => Ports.Panels.ShowToast(msg);

    public void OpenBoxMsg(string msg, Action? confirmCB, string? okText, int textAlignment, bool isAsync) =>
        port?.OpenBoxMsg(msg, confirmCB, okText, textAlignment, isAsync);

    public void OpenConfirmBoxMsg(
        string msg, Action? confirmCB, string? okText, Action? cancelCB, string? noText, string? title,
        int textAlignment, bool isAsync) => port?.OpenConfirmBoxMsg(
            msg, confirmCB, okText, cancelCB, noText, title, textAlignment, isAsync);

    /// <summary>A link in a chat text was pressed.</summary>
    public void ClickChatLink(string slink) => port?.ClickChatLink(slink);
}
