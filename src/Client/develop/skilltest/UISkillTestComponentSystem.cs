using System.Globalization;
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Handlers of the test window's controls. Missing ships are ignored.</summary>
public static partial class UISkillTestComponentSystem
{
    private const int Zone = 1;
    private const int UsualSkill = 1000;
    private const float Middle = 0.5f;
    private const float CameraWay = 700f;
    private const float ShipWay = 360f;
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
        Find(CreateSkillTest.LeftShip)?.GetComponent<SkillComponent>()?.ClearAllEmitters(exceptTactical: false);

        // Call the handlers directly too: a skill may have moved a ship while its slider stayed in the middle.
        self.OnSliderLeftPosChange(Middle);
        self.OnSliderLeftRotationChange(Middle);
        self.OnSliderRightPosChange(Middle);
        self.OnSliderRightRotationChange(Middle);
    }

    public static void OnSliderChangeSpeed(this UISkillTestComponent self)
    {
        var speed = (self.sliderChangeSpeed.Value - Middle) * 2f + 1f;
        self.txtTitleSpeed.Text = Sentences.Translate(string.Create(CultureInfo.InvariantCulture, $"调整时间:{speed:f2}倍速"));
        XFixedUpdate.Instance.SetTimeScale(speed);
    }

    public static void OnSliderCameraChange(this UISkillTestComponent self)
    {
        if (Camera.Main is { } camera)
        {
            camera.Transform.Position =
                self.cameraOriginPos + new Vector3(0f, (self.sliderCamera.Value - Middle) * CameraWay, 0f);
        }
    }

    public static void OnSliderLeftPosChange(this UISkillTestComponent self, float value) =>
        Move(CreateSkillTest.LeftShip, self.leftOriginPos, value);

    public static void OnSliderRightPosChange(this UISkillTestComponent self, float value)
    {
        Move(CreateSkillTest.RightShip, self.rightOriginPos, value);
        Move(CreateSkillTest.SecondRightShip, self.rightOriginPos2, value);
    }

    public static void OnSliderLeftRotationChange(this UISkillTestComponent self, float value) =>
        Turn(CreateSkillTest.LeftShip, self.leftOriginRotation, value);

    public static void OnSliderRightRotationChange(this UISkillTestComponent self, float value) =>
        Turn(CreateSkillTest.RightShip, self.rightOriginRotation, value);

    public static void OnClickTargetSkill(this UISkillTestComponent self)
    {
        var skillId = UsualSkill;
        if (self.targetSkillId is { Text.Length: > 0 } field && !self.TryRead(field, out skillId))
        {
            return;
        }

        self.Tell(XPlayUtility.HasSkill(skillId) ? "" : $"没有技能 {skillId}");
        Find(CreateSkillTest.RightShip)?.GetComponent<SkillComponent>()?.UseSkill(
            deviceId: 0, skillId, isPlay: true, isForceLoad: true, default, null, muzzleIndex: 0, CreateSkillTest.LeftShip,
            null, null);
    }

    internal static void Awake(UISkillTestComponent self)
    {
        self.Wire(self.GetParent<UI>()!.SceneObject!.GetComponent<ReferenceCollector>()!);
        if (Camera.Main?.Transform is { } camera)
        {
            (self.cameraOriginPos, self.cameraOriginRot) = (camera.Position, camera.Rotation);
        }

        (self.leftOriginPos, self.leftOriginRotation) = PlaceOf(CreateSkillTest.LeftShip);
        (self.rightOriginPos, self.rightOriginRotation) = PlaceOf(CreateSkillTest.RightShip);
        (self.rightOriginPos2, _) = PlaceOf(CreateSkillTest.SecondRightShip);
        self.OnClickReset();
    }

    private static Unit? Find(int unitId) =>
        ZoneSceneManagerComponent.Instance?.Get(Zone)?.GetComponent<UnitComponent>()?.Get(unitId);

    private static (Vector3 Position, Vector3 Rotation) PlaceOf(int unitId) =>
        Find(unitId) is { } unit ? (unit.Position, Maths.ToEuler(unit.Rotation)) : default;

    private static void Move(int unitId, Vector3 origin, float value) =>
        Find(unitId)?.Position = origin + new Vector3(0f, 0f, (value - Middle) * ShipWay);

    private static void Turn(int unitId, Vector3 origin, float value) =>
        Find(unitId)?.Rotation = Maths.Euler(origin + new Vector3(0f, (value - Middle) * FullTurn, 0f));

    /// <summary>Parses a number from an input field. Shows an error in the window if it is invalid.</summary>
    private static bool TryRead(this UISkillTestComponent self, InputFieldCus field, out int number)
    {
        var isNumber = int.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
        self.Tell(isNumber ? "" : $"“{field.Text}” 不是编号");
        return isNumber;
    }

    private static void Tell(this UISkillTestComponent self, string mistake) =>
        self.FindPart<TextCus>("txtNote")?.Text = Sentences.Translate(mistake);

    private static T? FindPart<T>(this UISkillTestComponent self, string name)
        where T : Component => self.GetParent<UI>()?.Get(name)?.SceneObject.GetComponent<T>();
}
