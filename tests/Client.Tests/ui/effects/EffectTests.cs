using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class EffectTests : IDisposable
{
    private readonly PanelRig rig = new();

    public EffectTests()
    {
        rig.Shell.AddAssets(
            [("Assets/Res/Material/UI/UISimpleAdditive_Mat.mat", ShellFixture.Text("""{ "Shader": "UI/Additive" }""")),
            .. "ABC".Select(static name => (
                $"Assets/Res/Prefab/Effect/UI/{name}.prefab", ShellFixture.Text("""{ "ParticleSystem": {} }""")))]);
        UIEffectRenderManager.Instance.Init();
        rig.Shell.Engine.AddSystem(FramePhase.Update, UIEffectRenderManager.Instance.Update);
    }

    private static UIEffectRenderManager Effects => UIEffectRenderManager.Instance;

    private static IEnumerable<SceneObject> Holders => Camera.All.Where(static camera => camera.Target is not null)
        .Select(static camera => camera.Transform.Parent!.Owner);

    public void Dispose()
    {
        Effects.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void SameEffectIsSharedAndCachedForAWhile()
    {
        RawImageCus one = MakePicture(), other = MakePicture();
        Effects.CreateEffect("A", one, 1f);
        Effects.CreateEffect("A", other, 1f);
        var texture = one.Picture;
        Assert.Same(texture, other.Picture);
        Assert.Single(Holders);

        // Removes the effect that the picture shows, even if another name is passed.
        Effects.RemoveEffect("B", one);
        Assert.Null(one.Picture);
        Assert.Same(texture, other.Picture);
        Effects.RemoveEffect("A", other);
        Assert.Empty(Holders);

        rig.Shell.RunSeconds(19, 0.1);
        Effects.CreateEffect("A", one, 1f);
        Assert.Same(texture, one.Picture);
        Effects.RemoveEffect("A", one);
        rig.Shell.RunSeconds(21, 0.1);
        Effects.CreateEffect("A", one, 1f);
        Assert.Single(Holders);
    }

    [Fact]
    public void EffectsAreRenderedAtSeparatePositions()
    {
        RawImageCus one = MakePicture(), other = MakePicture();
        Effects.CreateEffect("A", one, 1f);
        Effects.CreateEffect("B", other, 1f);
        Effects.RemoveEffect("A", one);
        Effects.CreateEffect("C", one, 1f);
        Assert.Equal(2, Holders.Select(static holder => holder.Transform.Position).Distinct().Count());

        Effects.CreateEffect("missing", other, 1f);
        rig.Shell.ExpectError("FileNotFoundException");
        Assert.Null(other.Picture);
    }

    [Theory]
    [InlineData(0, 2001)]
    [InlineData(1, 2001)]
    [InlineData(5, 2005)]
    [InlineData(13, 2003)]
    public void BoundEffectIsSortedAboveItsPanel(int order, int expected)
    {
        var canvas = new SceneObject("panel").AddComponent<Canvas>();
        var effect = new SceneObject("effect", canvas.Transform).AddComponent<UIBindEffect>();
        (effect.m_resName, effect.m_isLoadAsync) = ("A", false);
        effect.DoPlay();
        var renderer = effect.m_fxGo!.GetComponent<Renderer>()!;
        Assert.True(renderer.Enabled);
        renderer.SortOrder = order;
        effect.CheckSortingLayer(2000);
        Assert.Equal(expected, renderer.SortOrder);
    }

    [Fact]
    public void EffectStoppedWhileLoadingCanPlayAgain()
    {
        var effect = new SceneObject("effect").AddComponent<UIBindEffect>();
        (effect.m_resName, effect.m_triggerType) = ("A", ETriggerType.Command);
        effect.DoPlay();
        effect.DoStop();
        rig.Shell.Until(() => effect.m_fxGo is not null);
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
        Assert.True(effect.m_isStartLoaded);
    }

    private static RawImageCus MakePicture() => new SceneObject("picture").AddComponent<RawImageCus>();
}
