/*
 * Tests LuaCallFunc, the functions that Lua scripts use to reach the client. One test calls them
 * from a real script and catches the events they raise, while the others call them directly from
 * C# and look at the scene objects they change. ScriptContent provides the Lua machine and the
 * shell whose frames move time forward.
 */
using FleetEngine;

namespace FleetClient.Tests;

public sealed class LuaCallFuncTests : IDisposable
{
    private readonly ScriptContent scripts = new();

    public void Dispose() => scripts.Dispose();

    [Fact]
    public void ScriptsCallTheClient()
    {
        LoadingDefine.LoadingArgs? loadingArgs = null;
        (int, bool)? closedPanel = null;
        bool? canLeave = null;
        BattleEvents.EscapeAllowed.Listen(isAllowed => canLeave = isAllowed);
        UIEvents.OpenLoading.Listen(args => loadingArgs = args);
        UIEvents.Closed.Listen((panel, isNote) => closedPanel = (panel, isNote));
        LuaCallFunc.LegionMap = new LegionMapLibrary();
        LegionEntranceUtil.InitLegionMapData(EDungeonType.LegionGve);
        // StringToLuaTable splits into characters, not bytes: "舰ab" gives 3 entries, though it has
        // 5 bytes in UTF-8. An empty text gives nil. The listener keeps only the last loading
        // arguments, so the checks below see the second OpenLoading call. Event 104 arrives as
        // UIEvents.Closed with panel 9. The last call passes nil, which must not raise an error.
        scripts.Start("""
            local texts = LuaCallFunc.StringToLuaTable("舰ab")
            answers = { #texts, texts[1], LuaCallFunc.StringToLuaTable("") == nil,
              LuaCallFunc.GetLEMapWorldVector3(1, 2).x, #LuaCallFunc.GetLEMapFindPath(1, 2),
              LuaCallFunc.GetReprisalInfoById(3) == nil,
              BattlePanel.Instance == nil }
            LuaCallFunc.OpenLoading(7, { 1 })
            LuaCallFunc.OpenLoading(2, { 4, 5, 6 })
            LuaCallFunc.TriggerEvent(104, 9, true)
            LuaCallFunc.TriggerEvent(EventIdDefine.Battle_EscBtn_SetActive, false)
            LuaCallFunc.PlayParticleSystem(nil)
            """);
        Assert.Equal([3, "舰", true, -494.0, 0, true, true], ScriptContent.Global("answers").GetValues<object>());
        Assert.Equal(LoadingDefine.ELoadingUpdate.EventCustom, loadingArgs!.update);
        Assert.Equal([4, 5, 6], loadingArgs.loadingIds!);
        Assert.Equal((9, true), closedPanel);
        Assert.False(canLeave);
    }

    /// <summary>No other code ends this tween after a logout, and its callback keeps the whole Lua machine in memory.</summary>
    [Fact]
    public void NumberAnimationEndsWithItsText()
    {
        var text = new SceneObject("Number").AddComponent<TextCus>();
        text.Text = "1";
        var tween = LuaCallFunc.NumberChangeDT(number => text.Text = $"{number}", 9, 0.1f, text);
        // Ten times the tween's duration, so it has surely reached 9. It stays alive even then,
        // until its text is destroyed.
        scripts.Shell.RunSeconds(1);
        Assert.Equal(("9", true), (text.Text, tween.IsAlive));

        EngineObject.Destroy(text.Owner);
        scripts.Shell.RunFrames(2);
        Assert.False(tween.IsAlive);
    }

    /// <summary>
    /// High quality uses the plain name, and only the lower levels add a suffix.
    /// </summary>
    [Theory]
    [InlineData(EQualityLevel.Low, "Ship_Low")]
    [InlineData(EQualityLevel.Middle, "Ship_Mid")]
    [InlineData(EQualityLevel.High, "Ship")]
    public void ShipsHaveAModelForEachQuality(EQualityLevel quality, string modelName)
    {
        Player.Instance.QualityLevel = quality;
        Assert.Equal(modelName, LuaCallFunc.GetUISpaceShipQualityName("Ship"));
    }

    /// <summary>
    /// The canvas order 3000 and the argument 5 make 3005. The effect's own orders 0, 12 and 23
    /// then add only 1, 2 and 3, which keeps their sequence but holds them close to the canvas.
    /// </summary>
    [Theory]
    [InlineData(23, 3008)]
    [InlineData(0, 3006)]
    [InlineData(12, 3007)]
    public void EffectsAreSortedAboveTheirCanvas(int sortOrder, int expectedOrder)
    {
        var canvas = new SceneObject("Panel").AddComponent<Canvas>();
        canvas.SortingOrder = 3000;
        var effect = new SceneObject("Effect", canvas.Transform);
        // The renderer is inactive, since effects that are still hidden must be sorted too.
        var renderer = new SceneObject("Hidden", effect.Transform) { Active = false }.AddComponent<MeshRenderer>();
        renderer.SortOrder = sortOrder;
        LuaCallFunc.SetParticleSystemSortingOrder(effect, 5);
        Assert.Equal(expectedOrder, renderer.SortOrder);
    }

    /// <summary>
    /// The number after the model's ID is the light level. Zero or a missing number means no light,
    /// and the "(Clone)" at the end of a copied object's name must not disturb the reading.
    /// </summary>
    [Theory]
    [InlineData("Ship_1001_2(Clone)", true)]
    [InlineData("Ship_1001_0", false)]
    [InlineData("Ship_1001", false)]
    public void OnlyShipsWithALightLevelAreLit(string model, bool isLit)
    {
        var lightSettings = new SceneObject("Stand").AddComponent<SpaceShipLightComp>();
        (lightSettings.dirIntensity, lightSettings.pointRange, lightSettings.pointLightPos) = (2f, 7f, new(1, 2, 3));
        var (directionalLight, pointLight) = (new SceneObject("Sun"), new SceneObject("Lamp"));
        LuaCallFunc.SetUISpaceshipLight(new SceneObject(model), directionalLight, pointLight, lightSettings.Transform);
        // Both light objects move to the stand in any case, even if the ship isn't lit.
        Assert.Equal(
            (lightSettings.Transform, lightSettings.Transform), (directionalLight.Transform.Parent, pointLight.Transform.Parent));
        // The intensity comes from the stand's settings; an unlit ship leaves the object without
        // such a light.
        Assert.Equal(isLit, directionalLight.GetComponent<Light>() is { Kind: LightKind.Directional, Intensity: 2f });
        Assert.Equal(isLit, pointLight.GetComponent<Light>() is { Kind: LightKind.Point, Range: 7f });
        Assert.Equal(isLit, pointLight.Transform.LocalPosition == lightSettings.pointLightPos);
    }
}
