/*
 * Turns the window's controls into changes of ships, camera, speed and skills. Awake binds the
 * controls, records the current poses as origins and resets everything to the middle. From then
 * on, each slider handler computes an absolute pose from origin and slider value, so the order and
 * number of calls don't matter. Ships are looked up by id on each call, so one that doesn't exist
 * is skipped.
 */
using System.Globalization;
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Handlers of the test window's controls. Missing ships are ignored.</summary>
public static partial class UISkillTestComponentSystem
{
    private const int Zone = 1;
    private const int DefaultSkillId = 1000;
    private const float Middle = 0.5f;
    /// <summary>
    /// Full width of the movement: a slider value of 0 gives -350, and 1 gives +350.
    /// </summary>
    private const float CameraRange = 700f;
    private const float ShipRange = 360f;
    private const float FullTurn = 360f;

    /// <summary>Resets all sliders, whose handlers then reset the ships and the camera.</summary>
    public static void OnClickReset(this UISkillTestComponent self)
    {
        self.sliderLeftPos.Value = Middle;
        self.sliderLeftRotation.Value = Middle;
        self.sliderRightPos.Value = Middle;
        self.sliderRightRotation.Value = Middle;
        self.sliderCamera.Value = Middle;
        self.sliderChangeSpeed.Value = Middle;
        Find(CreateSkillTest.LeftShipId)?.GetComponent<SkillComponent>()?.ClearAllEmitters(exceptTactical: false);

        // Call the handlers directly too: a skill may have moved a ship while its slider stayed in the middle.
        self.OnSliderLeftPosChange(Middle);
        self.OnSliderLeftRotationChange(Middle);
        self.OnSliderRightPosChange(Middle);
        self.OnSliderRightRotationChange(Middle);
    }

    public static void OnSliderChangeSpeed(this UISkillTestComponent self)
    {
        // Maps 0 to standstill, the middle 0.5 to normal speed and 1 to double speed.
        var speed = (self.sliderChangeSpeed.Value - Middle) * 2f + 1f;
        self.txtTitleSpeed.Text = Sentences.Translate(string.Create(CultureInfo.InvariantCulture, $"调整时间:{speed:f2}倍速"));
        XFixedUpdate.Instance.SetTimeScale(speed);
    }

    public static void OnSliderCameraChange(this UISkillTestComponent self)
    {
        if (Camera.Main is { } camera)
        {
            // Only the height changes: a value of 0.75 raises the camera by 0.25 * 700 = 175 above
            // its origin.
            camera.Transform.Position =
                self.cameraOriginPos + new Vector3(0f, (self.sliderCamera.Value - Middle) * CameraRange, 0f);
        }
    }

    public static void OnSliderLeftPosChange(this UISkillTestComponent self, float sliderValue) =>
        Move(CreateSkillTest.LeftShipId, self.leftOriginPos, sliderValue);

    public static void OnSliderRightPosChange(this UISkillTestComponent self, float sliderValue)
    {
        // Both ships get the same offset from their own origins, which keeps the distance between
        // them.
        Move(CreateSkillTest.RightShipId, self.rightOriginPos, sliderValue);
        Move(CreateSkillTest.SecondRightShipId, self.rightOriginPos2, sliderValue);
    }

    public static void OnSliderLeftRotationChange(this UISkillTestComponent self, float sliderValue) =>
        Rotate(CreateSkillTest.LeftShipId, self.leftOriginRotation, sliderValue);

    public static void OnSliderRightRotationChange(this UISkillTestComponent self, float sliderValue) =>
        Rotate(CreateSkillTest.RightShipId, self.rightOriginRotation, sliderValue);

    public static void OnClickTargetSkill(this UISkillTestComponent self)
    {
        var skillId = DefaultSkillId;
        // A missing or empty field skips the parsing and keeps the default id. After a failed
        // parse skillId is 0, so the method must return before using it.
        if (self.targetSkillId is { Text.Length: > 0 } inputField && !self.TryParseInput(inputField, out skillId))
        {
            return;
        }

        // Only informs the user: the cast below is attempted even if the skill is unknown.
        self.ShowError(XPlayUtility.HasSkill(skillId) ? "" : $"没有技能 {skillId}");
        Find(CreateSkillTest.RightShipId)?.GetComponent<SkillComponent>()?.UseSkill(
            deviceId: 0, skillId, isPlay: true, isForceLoad: true, default, null, muzzleIndex: 0, CreateSkillTest.LeftShipId,
            null, null);
    }

    /// <summary>
    /// The order matters: the poses must be read before OnClickReset, which moves the ships to the
    /// recorded origins. Read afterwards, they would be lost, and ships would jump to zero.
    /// </summary>
    internal static void Awake(UISkillTestComponent self)
    {
        self.BindControls(self.GetParent<UI>()!.SceneObject!.GetComponent<ReferenceCollector>()!);
        if (Camera.Main?.Transform is { } camera)
        {
            (self.cameraOriginPos, self.cameraOriginRot) = (camera.Position, camera.Rotation);
        }

        (self.leftOriginPos, self.leftOriginRotation) = GetPose(CreateSkillTest.LeftShipId);
        (self.rightOriginPos, self.rightOriginRotation) = GetPose(CreateSkillTest.RightShipId);
        (self.rightOriginPos2, _) = GetPose(CreateSkillTest.SecondRightShipId);
        self.OnClickReset();
    }

    /// <summary>
    /// Gives null as soon as the zone, its unit component or the unit is missing, which callers
    /// handle with null-conditional access.
    /// </summary>
    private static Unit? Find(int unitId) =>
        ZoneSceneManagerComponent.Instance?.Get(Zone)?.GetComponent<UnitComponent>()?.Get(unitId);

    /// <summary>
    /// A missing ship yields zero vectors. They have no effect while it is missing, because Move
    /// and Rotate skip it too.
    /// </summary>
    private static (Vector3 Position, Vector3 Rotation) GetPose(int unitId) =>
        Find(unitId) is { } unit ? (unit.Position, Maths.ToEuler(unit.Rotation)) : default;

    /// <summary>
    /// Moves along z only. With an origin at z = 300, a value of 0.75 gives 300 + 0.25 * 360 = 390.
    /// </summary>
    private static void Move(int unitId, Vector3 initialPosition, float sliderValue) =>
        Find(unitId)?.Position = initialPosition + new Vector3(0f, 0f, (sliderValue - Middle) * ShipRange);

    /// <summary>
    /// Turns around the y axis by -180 degrees at 0 and +180 degrees at 1, so both ends face the
    /// same way.
    /// </summary>
    private static void Rotate(int unitId, Vector3 initialRotation, float sliderValue) =>
        Find(unitId)?.Rotation = Maths.Euler(initialRotation + new Vector3(0f, (sliderValue - Middle) * FullTurn, 0f));

    /// <summary>Parses a number from an input field. Shows an error in the window if it is invalid.</summary>
    private static bool TryParseInput(this UISkillTestComponent self, InputFieldCus inputField, out int number)
    {
        // Accepts plain digits only: "12" passes, while an empty text, "-1", " 12" and numbers too
        // large for an int fail and set the number to 0.
        var isNumber = int.TryParse(inputField.Text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
        self.ShowError(isNumber ? "" : $"“{inputField.Text}” 不是编号");
        return isNumber;
    }

    /// <summary>
    /// Runs after successful checks too, with an empty text that replaces an earlier error. Without
    /// a txtNote part, the message is dropped.
    /// </summary>
    private static void ShowError(this UISkillTestComponent self, string error) =>
        self.FindPart<TextCus>("txtNote")?.Text = Sentences.Translate(error);

    /// <summary>
    /// For optional parts: returns null if the window has no such part or the part lacks the
    /// component.
    /// </summary>
    private static T? FindPart<T>(this UISkillTestComponent self, string name)
        where T : Component => self.GetParent<UI>()?.Get(name)?.SceneObject.GetComponent<T>();
}
