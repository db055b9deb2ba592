using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Events of a battle. If the first argument is an int or a long, it is the entity id of the affected unit, unless stated
/// otherwise.
/// </summary>
public static class BattleEvents
{
    // Events of the whole battle.
    public static readonly EventId StateChanged = new(EventIdDefine.Battle_State_Change);
    public static readonly EventId TimeStateChanged = new(EventIdDefine.Battle_TimeState_Change);
    public static readonly EventId<bool> Paused = new(EventIdDefine.Battle_Time_Pause_Change);
    public static readonly EventId BattleDecided = new(EventIdDefine.SimProto_End_Battle);
    public static readonly EventId DeviceShowLoaded = new(EventIdDefine.Battle_DeviceShow_Load_Finish);
    public static readonly EventId DeviceShowEnded = new(EventIdDefine.Battle_DeviceShow_End);
    public static readonly EventId<int> DeviceShowHideRequested = new(EventIdDefine.Battle_SkillPre_Hide);
    public static readonly EventId CameraStateChanged = new(EventIdDefine.Battle_BattleCamera_State_Change);
    public static readonly EventId CameraShakeRequested = new(EventIdDefine.Battle_BattleCamera_Shake);
    public static readonly EventId MissionsChanged = new(EventIdDefine.BattleTask_Refresh_Msg);
    public static readonly EventId MissionsReplaced = new(EventIdDefine.BattleTask_Show_Tips);
    public static readonly EventId MissionTextAllowed = new(EventIdDefine.BattleTask_Begin_DT);
    public static readonly EventId<bool> EscapeAllowed = new(EventIdDefine.Battle_EscBtn_SetActive);

    // Events of ships.
    public static readonly EventId<int> ShipAdded = new(EventIdDefine.Battle_Add_SP);
    public static readonly EventId<int, bool> ShipMarked = new(EventIdDefine.Battle_Head_Msg_Show_Img_Target);
    public static readonly EventId<int> ShipStateChanged = new(EventIdDefine.Battle_SP_Change_State);
    public static readonly EventId<int> ShipEntranceStarted = new(EventIdDefine.Battle_SP_State_Entrance);
    public static readonly EventId<int> ShipRetreatStarted = new(EventIdDefine.Battle_SP_Retreating);
    public static readonly EventId RetreatInterrupted = new(EventIdDefine.Battle_InterruptRetreat);
    public static readonly EventId<int, SPHpTypeEnum> PartBroken = new(EventIdDefine.Battle_SP_Part_Broken);
    public static readonly EventId<int> AttributesChanged = new(EventIdDefine.Battle_SP_Attribute_Change);
    public static readonly EventId<int> BuffsChanged = new(EventIdDefine.Battle_Refresh_Buff_Info);
    public static readonly EventId<int> InvisibilityChanged = new(EventIdDefine.Battle_SP_Invisibility_Change);
    public static readonly EventId<int> ForbiddenTransitionChanged =
        new(EventIdDefine.Battle_IsSPForbiddenTransition_Change);
    public static readonly EventId<int, bool> ShieldOpened = new(EventIdDefine.Battle_Shield_OpenOrClose);
    public static readonly EventId<long> MotionChanged = new(EventIdDefine.Battle_Motion_Change);
    public static readonly EventId<int> OrbitChanged = new(EventIdDefine.Battle_ActualMoveAroundRadius_Change);

    /// <summary>
    /// Raised when a ship changes its target. Arguments: entity ids of the ship, its previous target and its new target.
    /// </summary>
    public static readonly EventId<int, int, int> TargetChanged = new(EventIdDefine.Battle_SP_TargetSP_Change);

    // Events of devices.
    public static readonly EventId<int> TacticalDeviceStateChanged =
        new(EventIdDefine.Battle_Tactical_Device_State_Change);
    public static readonly EventId<int, bool> MainArtilleryShootingChanged =
        new(EventIdDefine.Battle_Is_Shooting_Main_Artillery);
    public static readonly EventId<long> NormalDeviceUsedUp =
        new(EventIdDefine.Battle_Normal_Device_Available_Num_Use_Up);
    public static readonly EventId<int> ShootRangeChanged = new(EventIdDefine.Battle_Normal_Device_Shoot_Range_Change);
    public static readonly EventId<bool> ShootRangeVisibilityChanged =
        new(EventIdDefine.Battle_Normal_Device_Shoot_Range_ShowOrHide);
    public static readonly EventId AutomaticDevicesChanged = new(EventIdDefine.Battle_SelfAuto_Change);

    // Messages and numbers shown to the player.
    public static readonly EventId<DamageData> Damage = new(EventIdDefine.Battle_Add_Damage_Msg);
    public static readonly EventId<HitTargetResult> Hit = new(EventIdDefine.Battle_Damage_HitResult);

    /// <summary>
    /// Raised when a damage number must follow its ship. The vector is the position of the hit relative to the ship.
    /// </summary>
    public static readonly EventId<int, UiRect, Vector3> DamageNumberAttached = new(EventIdDefine.Battle_DamageMsg_FollowSP);
    public static readonly EventId<int> DamageNumberReleased = new(EventIdDefine.Battle_DamageMsg_FollowSP_Release);

    public static readonly EventId<int> HeadDamageChanged = new(EventIdDefine.Battle_Refresh_HeadMsgItem_Damage);
    public static readonly EventId<int, string> HeadMessageAdded = new(EventIdDefine.Battle_Add_Head_Msg_Scroll_Info);
    public static readonly EventId<BattleNoteTypeEnum, string> NoteAdded = new(EventIdDefine.Battle_Add_Notes);
    public static readonly EventId<int, string> CaptainSkill = new(EventIdDefine.Battle_Trigger_Captain_Skill);

    // Events of player input.
    public static readonly EventId SelectionChanged = new(EventIdDefine.Battle_SP_Select_Change);
    public static readonly EventId<long, bool> CommandChanged = new(EventIdDefine.Battle_CtrlCommand_Refresh);

    /// <summary>
    /// Raised with true when the finger enters the cancel button while aiming a device, and with false when it leaves it.
    /// </summary>
    public static readonly EventId<bool> CancelButtonEntered = new(EventIdDefine.Battle_SC_Cancel_Btn_State);
    public static readonly EventId<int> ShipDeployed = new(EventIdDefine.Battle_Embattle_Refresh_SP_Pos);

    // Events that show or hide the battle panel.
    public static readonly EventId PanelShowRequested = new(EventIdDefine.Battle_Show_Anim);
    public static readonly EventId PanelHideRequested = new(EventIdDefine.Battle_Hide_Anim);

    /// <summary>Raised with true to block touches on the battlefield, and with false to allow them again.</summary>
    public static readonly EventId<bool> BattlefieldBlocked = new(EventIdDefine.Battle_Block3D_ShowOrHide);

    // Events of the row of the player's ships.
    public static readonly EventId<FingerStateEnum, PointerEvent> ShortcutTouched =
        new(EventIdDefine.Battle_SPShotcuts_MultiSelect_Change);

    // Events of direct steering.
    public static readonly EventId ForwardPressed = new(EventIdDefine.Battle_MC_Up_Press);
    public static readonly EventId BackPressed = new(EventIdDefine.Battle_MC_Down_Press);
    public static readonly EventId<bool> SkillPressed = new(EventIdDefine.Battle_SC_Is_Operating);
    public static readonly EventId<bool> SkillCancelShown = new(EventIdDefine.Battle_SC_Cancel_Btn_ShowOrHide);
}
