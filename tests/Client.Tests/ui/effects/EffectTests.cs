/*
 * Tests the two ways of showing particle effects: UIEffectRenderManager, which draws an effect
 * into a texture for a RawImageCus, and UIBindEffect, which places one below a panel. The
 * constructor registers a material and three small prefabs named A, B and C, then starts the
 * manager and hooks up its update. The manager is a shared instance, so Dispose destroys it before
 * the rig to keep effects from reaching the next test.
 */
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class EffectTests : IDisposable
{
    private readonly PanelRig rig = new();

    public EffectTests()
    {
        rig.Shell.AddAssets(
            [("Assets/Res/Material/UI/UISimpleAdditive_Mat.mat", ClientServicesFixture.Text("""{ "Shader": "UI/Additive" }""")),
            .. "ABC".Select(static name => (
                $"Assets/Res/Prefab/Effect/UI/{name}.prefab", ClientServicesFixture.Text("""{ "ParticleSystem": {} }""")))]);
        UIEffectRenderManager.Instance.Init();
        rig.Shell.Engine.AddSystem(FramePhase.Update, UIEffectRenderManager.Instance.Update);
    }

    private static UIEffectRenderManager Effects => UIEffectRenderManager.Instance;

    /// <summary>
    /// Finds effects through their cameras: a camera with a render target belongs to an effect, and
    /// its parent is the effect's root. The query is lazy, so each use sees the current cameras.
    /// </summary>
    private static IEnumerable<SceneObject> EffectRoots => Camera.All.Where(static camera => camera.Target is not null)
        .Select(static camera => camera.Transform.Parent!.Owner);

    public void Dispose()
    {
        Effects.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void SameEffectIsSharedAndCachedForAWhile()
    {
        RawImageCus firstImage = CreateImage(), secondImage = CreateImage();
        Effects.CreateEffect("A", firstImage, 1f);
        Effects.CreateEffect("A", secondImage, 1f);
        var texture = firstImage.Picture;
        Assert.Same(texture, secondImage.Picture);
        Assert.Single(EffectRoots);

        // Removes the effect that the picture shows, even if another name is passed.
        Effects.RemoveEffect("B", firstImage);
        Assert.Null(firstImage.Picture);
        Assert.Same(texture, secondImage.Picture);
        Effects.RemoveEffect("A", secondImage);
        Assert.Empty(EffectRoots);

        // Nobody shows the effect now, but after 19 seconds it still returns with the same
        // texture. After the longer wait of 21 seconds, only the number of roots is checked.
        rig.Shell.RunSeconds(19, 0.1);
        Effects.CreateEffect("A", firstImage, 1f);
        Assert.Same(texture, firstImage.Picture);
        Effects.RemoveEffect("A", firstImage);
        rig.Shell.RunSeconds(21, 0.1);
        Effects.CreateEffect("A", firstImage, 1f);
        Assert.Single(EffectRoots);
    }

    [Fact]
    public void EffectsAreRenderedAtSeparatePositions()
    {
        RawImageCus firstImage = CreateImage(), secondImage = CreateImage();
        Effects.CreateEffect("A", firstImage, 1f);
        Effects.CreateEffect("B", secondImage, 1f);
        Effects.RemoveEffect("A", firstImage);
        // C is created after A has left, while B is still shown. It must not land on B's position,
        // or each camera could pick up the other's particles.
        Effects.CreateEffect("C", firstImage, 1f);
        Assert.Equal(2, EffectRoots.Select(static holder => holder.Transform.Position).Distinct().Count());

        // The second picture showed B until now. A failed load must clear it instead of leaving
        // the old effect visible.
        Effects.CreateEffect("missing", secondImage, 1f);
        rig.Shell.ExpectError("FileNotFoundException");
        Assert.Null(secondImage.Picture);
    }

    /// <summary>
    /// The panel's order is 2000. The cases fit adding the last digit of the renderer's own order,
    /// raised to at least 1: 0 gives 2001, 5 gives 2005 and 13 gives 2003.
    /// </summary>
    [Theory]
    [InlineData(0, 2001)]
    [InlineData(1, 2001)]
    [InlineData(5, 2005)]
    [InlineData(13, 2003)]
    public void BoundEffectIsSortedAboveItsPanel(int sortOrder, int expectedOrder)
    {
        var canvas = new SceneObject("panel").AddComponent<Canvas>();
        // Loading synchronously makes m_fxGo available as soon as DoPlay returns.
        var effect = new SceneObject("effect", canvas.Transform).AddComponent<UIBindEffect>();
        (effect.m_resName, effect.m_isLoadAsync) = ("A", false);
        effect.DoPlay();
        var renderer = effect.m_fxGo!.GetComponent<Renderer>()!;
        Assert.True(renderer.Enabled);
        renderer.SortOrder = sortOrder;
        effect.CheckSortingLayer(2000);
        Assert.Equal(expectedOrder, renderer.SortOrder);
    }

    [Fact]
    public void EffectStoppedWhileLoadingCanPlayAgain()
    {
        var effect = new SceneObject("effect").AddComponent<UIBindEffect>();
        (effect.m_resName, effect.m_triggerType) = ("A", ETriggerType.Command);
        effect.DoPlay();
        // The stop arrives before the prefab has loaded, so the finished object must appear
        // inactive. The second DoPlay then activates that object without another wait.
        effect.DoStop();
        rig.Shell.WaitUntil(() => effect.m_fxGo is not null);
        Assert.False(effect.m_fxGo!.Active);
        effect.DoPlay();
        Assert.True(effect.m_fxGo.Active);
    }

    [Fact]
    public void AnEffectWithoutANameIsReported()
    {
        var effect = new SceneObject("effect").AddComponent<UIBindEffect>();
        effect.m_resName = null;
        effect.DoPlay();
        rig.Shell.ExpectError("来源节点=effect");
        // The flag is set even though nothing could be loaded.
        Assert.True(effect.m_isStartLoaded);
    }

    private static RawImageCus CreateImage() => new SceneObject("picture").AddComponent<RawImageCus>();
}
