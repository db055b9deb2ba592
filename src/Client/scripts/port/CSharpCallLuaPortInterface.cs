/*
 * Defines the contract between C# and the scripts. CSharpCallLuaPort.Init fetches the Lua table as
 * this interface, and that class forwards its callers' requests here, adding fallbacks for the
 * time without a table. A changed signature therefore has to be matched in the forwarding method
 * and in the Lua function.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>
/// All functions that C# code calls in the scripts, implemented by the global Lua table "CSharpCallLuaPort".
/// </summary>
[ScriptPort]
public interface CSharpCallLuaPortInterface
{
    // The session.
    string? GetS2CProtoNameByProtoId(int protoId);
    void RefreshNetDelay(int netDelayTime);
    /// <summary>
    /// Unlike the other session commands, this one isn't skipped when the table is missing: the
    /// forwarding method throws instead.
    /// </summary>
    void LoginNetMsg(NetMsg? netMsg);
    void LoginQuene(NetMsg? netMsg);
    void Logout();
    /// <summary>
    /// The forwarding method takes params, so TriggerEvent(7, 1, "a") arrives as id 7 with an array
    /// of two values, and TriggerEvent(7) with an empty array.
    /// </summary>
    void TriggerEvent(int eventId, object?[] arguments);
    void CsInitComplete();

    // Panels and scenes.
    void OpenSettlement(bool isOpen);
    void ShowModule(int moduleId, object?[] arguments);
    void CloseModule(int moduleId);
    int GetCurrSceneId();
    bool IsLoadFinish();
    void SetScreenCameraActive(bool isActive);
    void SetScreenCameraActiveByUI(bool isActive);
    bool IsCurScenePrepaired();
    string? GetCurSceneMaskFullPath();

    // Settings.
    bool IsOpenLens();
    bool IsOpenAction();
    /// <summary>
    /// Counts as true while there is no table, unlike IsOpenLens and IsOpenAction, which count as
    /// false.
    /// </summary>
    bool IsOpenEmbattle();
    bool IsShowLog();
    bool IsInviteReject();
    string? GetGameSettingValue(string keyName);
    void OpenMap(bool isOpen);

    // Battles.
    BattleCameraShakeParam? GetBattleCameraShakeParam();
    float GetBattleSelectSPRadius();
    float GetBattleCameraRotationParam();
    /// <summary>
    /// Without a table both zoom limits come out as 0, a range with no width.
    /// </summary>
    float GetBattleCameraZoomMin();
    float GetBattleCameraZoomMax();
    void FightReplayOver();
    bool IsMainGuide();

    // Dungeon maps.
    int GetDungeonMapCellLength();
    void SelectDEntity(int dEntityId);
    int GetSelecetDEntityId();
    int GetSelectTargetState();
    int GetSelectMeFleetEI();
    void SetMoveTarget(float toX, float toY, int targetEntityId);
    void DFleetMove(int fleetEntityId, float toX, float toY, int targetEntityId);
    void ClickGroundPos(Vector3 position);
    void DungeonDragBenin();
    int GetToTargetEI();
    Vector3 GetToTargetPos();
    FleetOprStateEnum GetFleetMoveCtrlState(int fleetEntityId);
    int GetItemLoadTime(int defineId);
    void UpdateFleetHP(int fleetEntityId, float hpPer);
    int GetItemResVolume(int defineId);
    int GetDungeonBuffValue(int buffType);
    int GetKillMonsterTaskTargetId();
    int GetTeleportRadius(int fleetEntityId);
    void SetFleetOprState(int fleetEntityId, FleetOprStateEnum state);
    string? GetMaxFleetCostShipId(int fleetId);

    // Legion maps.
    void OnSelectLegionEEntity(int entityId, bool isGalaxy, bool isDoubleClick);
    void OnLegionEMapBlockUnlocking(bool isShowing);

    // The player, and texts.
    long GetRoleId();
    /// <summary>
    /// Callers can get null from the scripts, but an empty string when there is no table, so they
    /// should handle both.
    /// </summary>
    string? GetRoleName();
    string? GetLegionName();
    string? GetOnlineArenaLvName(int levelId);
    void AutoTriggerEvent(int eventId);
    int GetEventLogicType(long eventId);
    string? GetIconByDefineId(int defineId);

    // Messages to the player.
    void ShowFlutter(string message);
    void BoxMsgOpenSingle(string message);
    void OpenBoxMsg(string message, Action? onConfirm, string? okText, int textAlignment, bool isAsync);
    /// <summary>
    /// Callbacks, button texts and title may be null and are passed on as they are, so the Lua
    /// function has to cope with nil.
    /// </summary>
    void OpenConfirmBoxMsg(
        string message, Action? onConfirm, string? okText, Action? onCancel, string? cancelText, string? title,
        int textAlignment, bool isAsync);
    void ClickChatLink(string link);
}
