/*
 * Holds the state of the test window, while the logic is in UISkillTestComponentSystem. Its Awake
 * first fills the widgets and then records the origins of camera and ships, so the properties
 * declared as non-null are null until then.
 */
using System.Numerics;
using FleetClient;

namespace Orv;

/// <summary>Widgets of the test window, and the initial positions of ships and camera.</summary>
public sealed class UISkillTestComponent : Entity, IAwake
{
    public SliderCus sliderLeftPos { get; set; } = null!;

    public SliderCus sliderRightPos { get; set; } = null!;

    public SliderCus sliderLeftRotation { get; set; } = null!;

    public SliderCus sliderRightRotation { get; set; } = null!;

    public SliderCus sliderCamera { get; set; } = null!;

    public SliderCus sliderChangeSpeed { get; set; } = null!;

    public ButtonCus btnReset { get; set; } = null!;

    public ButtonCus btnTargetSkill { get; set; } = null!;

    public ButtonCus btnBattleScene { get; set; } = null!;

    public ButtonCus btnDungeonScene { get; set; } = null!;

    public TextCus txtTitleSpeed { get; set; } = null!;

    /// <summary>
    /// Optional, unlike the other widgets: without it, OnClickTargetSkill casts the default skill.
    /// </summary>
    public InputFieldCus? targetSkillId { get; set; }

    public InputFieldCus battleSceneId { get; set; } = null!;

    public InputFieldCus dungeonSceneId { get; set; } = null!;

    /// <summary>
    /// The camera slider adds its offset to this origin and not to the current position, so
    /// repeated changes don't add up. ChangeScene also gives this pose to the cameras it disables.
    /// </summary>
    public Vector3 cameraOriginPos { get; set; }

    public Quaternion cameraOriginRot { get; set; } = Quaternion.Identity;

    public Vector3 leftOriginPos { get; set; }

    public Vector3 rightOriginPos { get; set; }

    /// <summary>
    /// Only a position is kept for the second right ship, because the rotation slider turns just
    /// the first.
    /// </summary>
    public Vector3 rightOriginPos2 { get; set; }

    /// <summary>Initial rotation of the left ship, as Euler angles in degrees.</summary>
    public Vector3 leftOriginRotation { get; set; }

    public Vector3 rightOriginRotation { get; set; }
}

public sealed class UISkillTestComponentAwakeSystem : AwakeSystem<UISkillTestComponent>
{
    protected override void Awake(UISkillTestComponent self) => UISkillTestComponentSystem.Awake(self);
}
