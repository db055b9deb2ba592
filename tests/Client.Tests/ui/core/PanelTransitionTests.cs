/*
 * Measures how long panels take to show and hide and what state they end in. Each test adds a
 * table row, starts the show animation with PanelRig.Show and checks the state just before and
 * after the expected end. The rig replies to finished animations by setting Show or Hide, so a
 * state change marks the end.
 */
using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests.Ui;

public sealed class PanelTransitionTests : IDisposable
{
    private readonly PanelRig rig = new();

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// Panels of layer 0 open more slowly, and with tweens only after a delay. Tweens longer than 0.5 s don't delay a panel.
    /// </summary>
    [Theory]
    [InlineData(0, null, 0.5)]
    [InlineData(1, null, 0.25)]
    [InlineData(0, 0.8, 0.75)]
    [InlineData(1, 0.8, 0.5)]
    [InlineData(1, 0.1, 0.25)]
    public void ShowDurationDependsOnLayerAndTweens(int layer, double? tweenDuration, double expectedSeconds)
    {
        // The rig also registers an empty template for this path, so the expected times hold only
        // while this one is used. Without a tween the row doesn't refer to it.
        rig.Shell.AddAssets(("Assets/Moving.prefab", ClientServicesFixture.Text(
            $$"""
            {
              "UITweenScale": { "Duration": {{tweenDuration ?? 1}} },
              "UITweenGroupController": { "m_triggerType": "Command", "m_tweenerObjList": ["."] },
            }
            """)));
        // Without tweens the panel fades: 0.5 s in layer 0 and 0.25 s in others. A tween of 0.8 s
        // counts as 0.5 s, plus a delay of 0.25 s in layer 0, and one of 0.1 s still takes 0.25 s.
        rig.Add(new UIManage
        {
            panelId = 301, layer = layer, needAlphaAnim = tweenDuration is null ? 1 : 0,
            resNameFull = tweenDuration is null ? null : "Assets/Moving.prefab",
        });
        var panel = PanelRig.Show(301);
        rig.Shell.RunSeconds(expectedSeconds - 0.03);
        Assert.Equal(UIState.ShowAnim, panel.UIState);
        rig.Shell.RunSeconds(0.06);
        Assert.Equal(UIState.Show, panel.UIState);
    }

    [Fact]
    public void HideFadesOutAndRaisesHalfWayOnce()
    {
        rig.Add(new UIManage { panelId = 301, layer = 1, needAlphaAnim = 1 });
        var panel = PanelRig.Show(301);
        var halfWayEvents = new List<bool>();
        // Set while the show animation is still in its first half, so its event is recorded too:
        // true for showing, false for hiding.
        panel.OnLogicAnimHalfWay = halfWayEvents.Add;
        rig.Shell.RunSeconds(0.3);
        panel.UIState = UIState.HideAnim;
        rig.Shell.RunSeconds(0.22);
        Assert.Equal(UIState.HideAnim, panel.UIState);
        rig.Shell.RunSeconds(0.06);
        Assert.Equal(UIState.Hide, panel.UIState);
        // The fade ends just above zero, not at zero.
        Assert.Equal(0.0001f, panel.RootTran.Owner.GetComponent<CanvasGroup>()!.Alpha, 1e-6f);
        Assert.Equal([true, false], halfWayEvents);
    }

    /// <summary>The loading screen may close earlier than the animation would end.</summary>
    [Fact]
    public void PanelBehindTheLoadingScreenHidesAtOnce()
    {
        rig.Add(new UIManage { panelId = 301, layer = 1, needAlphaAnim = 1 }, new UIManage { panelId = 11, layer = 3 });
        var panel = PanelRig.Show(301);
        rig.Shell.RunSeconds(0.3);
        PanelRig.Show(11);
        panel.UIState = UIState.HideAnim;
        // Two frames are far less than the usual 0.25 s, yet the panel must end with the same
        // alpha as after a full fade.
        rig.Shell.RunFrames(2);
        Assert.Equal(UIState.Hide, panel.UIState);
        Assert.Equal(0.0001f, panel.RootTran.Owner.GetComponent<CanvasGroup>()!.Alpha, 1e-6f);
    }
}
