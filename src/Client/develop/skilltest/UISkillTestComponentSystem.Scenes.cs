/*
 * Handles the scene buttons and wires the window's controls to their handlers. Awake calls
 * BindControls once, before it resets the sliders. A scene button turns the entered number into a
 * scene name, and ChangeScene checks that the scene exists, loads it and switches off its battle
 * cameras. The waits around loading are counted in frames.
 */
using FleetClient;
using FleetEngine;

namespace Orv;

// Changes the background scene, and connects the window's widgets.
public static partial class UISkillTestComponentSystem
{
    private const int FramesBeforeLoad = 5;
    private const int FramesAfterLoad = 2;

    public static void OnClickBattleScene(this UISkillTestComponent self)
    {
        // For invalid input, TryParseInput has already shown the error, so nothing is left to do
        // here.
        if (self.TryParseInput(self.battleSceneId, out var sceneId))
        {
            // The number is padded to three digits: 1 gives Battle_001_Sce, and 1234 stays as it
            // is.
            self.ChangeScene($"Battle_{sceneId:D3}_Sce").Coroutine();
        }
    }

    public static void OnClickDungeonScene(this UISkillTestComponent self)
    {
        if (self.TryParseInput(self.dungeonSceneId, out var sceneId))
        {
            self.ChangeScene($"Dungeon_{sceneId:D3}_Sce").Coroutine();
        }
    }

    /// <summary>Replaces the background scene. Cameras in battle scenes are disabled.</summary>
    public static async OrvTask ChangeScene(this UISkillTestComponent self, string sceneName)
    {
        // Only the prefix decides the type, so a name that doesn't start with exactly "Battle" is
        // looked up as a dungeon scene.
        var resourceType = sceneName.StartsWith("Battle", StringComparison.Ordinal)
            ? ResPathTypeEnum.BattleScene
            : ResPathTypeEnum.DungeonScene;
        var path = ResHelper.GetResPath(resourceType, sceneName);
        // Checked before loading, so a wrong number leaves the current background in place.
        if (!vorpack.Asset.IsAssetExist(path))
        {
            self.ShowError($"没有场景 {sceneName}");
            return;
        }

        await StateFrameTimerComponent.Instance!.WaitFrameAsync(FramesBeforeLoad);
        vorpack.Scene.Load(path);
        // The loop below must find the cameras of the new scene, so it runs some frames after the
        // load and not directly after it.
        await StateFrameTimerComponent.Instance!.WaitFrameAsync(FramesAfterLoad);
        // Iterates over a copy, so that deactivating a camera can't disturb the enumeration.
        foreach (var camera in Camera.All.ToArray())
        {
            EngineLog.Info(camera.Name);
            // Ignores case, so both "BattleCamera" and "battle_cam" match. Cameras with other
            // names keep running.
            if (!camera.Name.Contains("battle", StringComparison.OrdinalIgnoreCase))
            {
                continue;
            }

            camera.Owner.Active = false;
            camera.GetComponent<PostProcessing>()?.Enabled = false;
            (camera.Transform.Position, camera.Transform.Rotation) = (self.cameraOriginPos, self.cameraOriginRot);
        }
    }

    /// <summary>
    /// Widgets fetched with Get are required, and a missing one stops the binding with an
    /// exception. The skill field and the parts fetched with FindPart may be absent. Handlers must
    /// be attached before OnClickReset runs in Awake, as it relies on them to apply the slider
    /// values.
    /// </summary>
    private static void BindControls(this UISkillTestComponent self, ReferenceCollector references)
    {
        self.sliderChangeSpeed = Get<SliderCus>("SliderChangeSpeed");
        ActionHelper.Add(self.sliderChangeSpeed, self.OnSliderChangeSpeed);
        self.txtTitleSpeed = Get<TextCus>("txtTitleSpeed");
        // Shown until OnSliderChangeSpeed writes the actual speed; 1 is also the speed at the
        // slider's middle.
        self.txtTitleSpeed.Text = Sentences.Translate(string.Format("调整时间(0-2), 当前:{0}倍速", 1));
        self.btnReset = Get<ButtonCus>("BtnReset");
        ActionHelper.Add(self.btnReset, self.OnClickReset);
        // Uses the collector directly and not Get, because this field may be missing.
        self.targetSkillId = references.Get<InputFieldCus>("EnemySkillId");
        self.btnTargetSkill = Get<ButtonCus>("BtnTargetSkill");
        ActionHelper.Add(self.btnTargetSkill, self.OnClickTargetSkill);
        self.battleSceneId = Get<InputFieldCus>("BattleSceneId");
        // Lets the button work without typing: it then loads Battle_001_Sce.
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
        if (self.FindPart<ToggleCus>("TogOutlines") is { } outlinesToggle)
        {
            // The outlines start disabled and then follow each change of the toggle.
            var unitOutlines = outlinesToggle.Owner.AddComponent<UnitOutlines>();
            unitOutlines.Enabled = false;
            outlinesToggle.ValueChanged += isOn => unitOutlines.Enabled = isOn;
        }

        // Reports the missing key right at binding, where a null would otherwise only fail later
        // in some handler.
        T Get<T>(string key)
            where T : EngineObject =>
            references.Get<T>(key) ?? throw new NullReferenceException($"The test window has no {key}.");
    }
}
