using FleetClient;
using FleetEngine;

namespace Orv;

// Changes the background scene, and connects the window's widgets.
public static partial class UISkillTestComponentSystem
{
    private const int FramesBefore = 5;
    private const int FramesAfter = 2;

    public static void OnClickBattleScene(this UISkillTestComponent self)
    {
        if (self.TryRead(self.battleSceneId, out var number))
        {
            self.ChangeScene($"Battle_{number:D3}_Sce").Coroutine();
        }
    }

    public static void OnClickDungeonScene(this UISkillTestComponent self)
    {
        if (self.TryRead(self.dungeonSceneId, out var number))
        {
            self.ChangeScene($"Dungeon_{number:D3}_Sce").Coroutine();
        }
    }

    /// <summary>Replaces the background scene. Cameras in battle scenes are disabled.</summary>
    public static async OrvTask ChangeScene(this UISkillTestComponent self, string sceneStr)
    {
        var kind = sceneStr.StartsWith("Battle", StringComparison.Ordinal)
            ? ResPathTypeEnum.BattleScene
            : ResPathTypeEnum.DungeonScene;
        var path = ResHelper.GetResPath(kind, sceneStr);
        if (!vorpack.Asset.IsAssetExist(path))
        {
            self.Tell($"没有场景 {sceneStr}");
            return;
        }

        await StateFrameTimerComponent.Instance!.WaitFrameAsync(FramesBefore);
        vorpack.Scene.Load(path);
        await StateFrameTimerComponent.Instance!.WaitFrameAsync(FramesAfter);
        foreach (var camera in Camera.All.ToArray())
        {
            EngineLog.Info(camera.Name);
            if (!camera.Name.Contains("battle", StringComparison.OrdinalIgnoreCase))
            {
                continue;
            }

            camera.Owner.Active = false;
            camera.GetComponent<PostProcessing>()?.Enabled = false;
            (camera.Transform.Position, camera.Transform.Rotation) = (self.cameraOriginPos, self.cameraOriginRot);
        }
    }

    private static void Wire(this UISkillTestComponent self, ReferenceCollector parts)
    {
        self.sliderChangeSpeed = Get<SliderCus>("SliderChangeSpeed");
        ActionHelper.Add(self.sliderChangeSpeed, self.OnSliderChangeSpeed);
        self.txtTitleSpeed = Get<TextCus>("txtTitleSpeed");
        self.txtTitleSpeed.Text = Sentences.Translate(string.Format("调整时间(0-2), 当前:{0}倍速", 1));
        self.btnReset = Get<ButtonCus>("BtnReset");
        ActionHelper.Add(self.btnReset, self.OnClickReset);
        self.targetSkillId = parts.Get<InputFieldCus>("EnemySkillId");
        self.btnTargetSkill = Get<ButtonCus>("BtnTargetSkill");
        ActionHelper.Add(self.btnTargetSkill, self.OnClickTargetSkill);
        self.battleSceneId = Get<InputFieldCus>("BattleSceneId");
        self.battleSceneId.Text = "1";
        self.btnBattleScene = Get<ButtonCus>("BtnBattleScene");
        ActionHelper.Add(self.btnBattleScene, self.OnClickBattleScene);
        self.dungeonSceneId = Get<InputFieldCus>("DungeonSceneId");
        self.dungeonSceneId.Text = "1";
        self.btnDungeonScene = Get<ButtonCus>("BtnDungeonScene");
        ActionHelper.Add(self.btnDungeonScene, self.OnClickDungeonScene);
        self.sliderCamera = Get<SliderCus>("SliderCamera");
        ActionHelper.Add(self.sliderCamera, self.OnSliderCameraChange);
        self.sliderLeftPos = Get<SliderCus>("SliderLeftPosition");
        ActionHelper.Add(self.sliderLeftPos, self.OnSliderLeftPosChange);
        self.sliderRightPos = Get<SliderCus>("SliderRightPosition");
        ActionHelper.Add(self.sliderRightPos, self.OnSliderRightPosChange);
        self.sliderLeftRotation = Get<SliderCus>("SliderLeftRotation");
        ActionHelper.Add(self.sliderLeftRotation, self.OnSliderLeftRotationChange);
        self.sliderRightRotation = Get<SliderCus>("SliderRightRotation");
        ActionHelper.Add(self.sliderRightRotation, self.OnSliderRightRotationChange);
        self.FindPart<ButtonCus>("BtnDictionary")?.Add(Init.DicRemoveTest);
        self.FindPart<ButtonCus>("BtnMessage")?.Add(Init.TestPb);
        if (self.FindPart<ToggleCus>("TogOutlines") is { } outlines)
        {
            var shapes = outlines.Owner.AddComponent<UnitOutlines>();
            shapes.Enabled = false;
            outlines.ValueChanged += isOn => shapes.Enabled = isOn;
        }

        T Get<T>(string key)
            where T : EngineObject =>
            parts.Get<T>(key) ?? throw new NullReferenceException($"The test window has no {key}.");
    }
}
