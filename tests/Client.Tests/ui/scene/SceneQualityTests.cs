/*
 * Builds a small scene with one object for each kind of detail, sets the player's quality level
 * and checks what the scene switches on. SceneModifier holds the parts, lights and material
 * modifiers, while the planet's own components swap its material and keep its night values. No
 * frames are run, so the change must take effect within the assignment of the level.
 */
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class SceneQualityTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Parts add up from level to level: Middle keeps the low part and High keeps both others.
    /// Lights cast shadows on High alone, whereas the planet receives them from Middle upwards.
    /// </summary>
    [Theory]
    [InlineData(EQualityLevel.Low, "low", false, false, ShadowMode.Off, false)]
    [InlineData(EQualityLevel.Middle, "low mid", true, false, ShadowMode.Off, true)]
    [InlineData(EQualityLevel.High, "low mid high", true, true, ShadowMode.On, true)]
    public void QualityLevelDecidesSceneDetail(
        EQualityLevel level, string expectedParts, bool hasEffects, bool hasBloom, ShadowMode lightShadows, bool receivesShadows)
    {
        var scene = new SceneObject("Scene").AddComponent<SceneModifier>();
        (scene.lowPart, scene.midPart, scene.highPart) = (CreatePart("low"), CreatePart("mid"), CreatePart("high"));
        var light = new SceneObject("sun").AddComponent<Light>();
        light.Shadows = ShadowMode.On;
        // The empty entry here and the one among the material modifiers must be skipped without an
        // error.
        scene.lights = [light, null];
        // SceneModifier is given no camera, so the tag is what marks this one as the main camera.
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        var effects = camera.Owner.AddComponent<PostProcessing>();
        var model = new SceneObject("planet").AddComponent<MeshRenderer>();
        var earth = model.Owner.AddComponent<HomeEarth>();
        earth.m_meshRenderer = model;
        var modifier = model.Owner.AddComponent<MaterialModifier>();
        modifier.midMaterials = [new Material(Shader.Find("Scene/Planet"), "mid")];
        modifier.highMaterials = [new Material(Shader.Find("Scene/Planet"), "high")];
        // There is no material list for Low, so this first material stays in use on that level.
        model.SharedMaterial = new Material(Shader.Find("Scene/Planet"), "first");
        // Called before the level changes, so the night values must carry over to the material
        // that is swapped in.
        earth.UpdateEarthLv(3);
        scene.materialModifiers = [null, modifier];

        Player.Instance.QualityLevel = level;
        // The parts start inactive and Find doesn't return inactive objects, so a name that is
        // found means a part was switched on.
        Assert.Equal(expectedParts, string.Join(' ', new[] { "low", "mid", "high" }.Where(static name =>
            SceneObject.Find(name) is not null)));
        Assert.Equal((hasEffects, hasBloom), (effects.Enabled, effects.Enabled && effects.HasBloom));
        Assert.Equal((lightShadows, receivesShadows), (light.Shadows, model.ReceivesShadows));
        // Compares the start of the name, which allows for a suffix on a copied material.
        Assert.StartsWith(
            level switch { EQualityLevel.Low => "first", EQualityLevel.Middle => "mid", _ => "high" },
            model.SharedMaterial!.Name);
        // Level 3 sets the first three night values to 1 and leaves the fourth at 0.
        Assert.Equal([1f, 1f, 1f, 0f], ((string[])["_NightR", "_NightG", "_NightB", "_NightA"])
            .Select(property => model.SharedMaterial.GetFloat(property)));
    }

    private static SceneObject CreatePart(string name) => new(name) { Active = false };
}
