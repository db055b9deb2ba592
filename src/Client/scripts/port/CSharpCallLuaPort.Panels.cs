namespace FleetClient;

// Script functions for panels, scenes and messages to the player.
public sealed partial class CSharpCallLuaPort
{
    /// <summary>Opens a panel that is implemented in Lua, and passes parameters to it.</summary>
    public void ShowModule(int moduleId, params object?[] arguments) =>
        port?.ShowModule(moduleId, arguments);

    public void CloseModule(int moduleId) => port?.CloseModule(moduleId);

    /// <summary>Id of the scene that the scripts show; 0 for none.</summary>
    public int GetCurrSceneId() => port?.GetCurrSceneId() ?? 0;

    public bool IsLoadFinish() => port?.IsLoadFinish() ?? false;

    public void SetScreenCameraActive(bool isActive) => port?.SetScreenCameraActive(isActive);

    public void SetScreenCameraActiveByUI(bool isActive) =>
        port?.SetScreenCameraActiveByUI(isActive);

    /// <summary>True if the scene is ready to be shown.</summary>
    public bool IsCurScenePrepaired() => port?.IsCurScenePrepaired() ?? false;

    /// <summary>Path of the background image behind panels in the current scene.</summary>
    public string? GetCurSceneMaskFullPath() => port?.GetCurSceneMaskFullPath();

    /// <summary>Shows a short text that disappears by itself. Doesn't call the scripts.</summary>
    public void ShowFlutter(string message) => Ports.Panels.ShowToast(message);

    public void OpenBoxMsg(string message, Action? onConfirm, string? okText, int textAlignment, bool isAsync) =>
        port?.OpenBoxMsg(message, onConfirm, okText, textAlignment, isAsync);

    public void OpenConfirmBoxMsg(
        string message, Action? onConfirm, string? okText, Action? onCancel, string? cancelText, string? title,
        int textAlignment, bool isAsync) => port?.OpenConfirmBoxMsg(
            message, onConfirm, okText, onCancel, cancelText, title, textAlignment, isAsync);

    /// <summary>Handles a click on a link in a chat message.</summary>
    public void ClickChatLink(string link) => port?.ClickChatLink(link);
}
