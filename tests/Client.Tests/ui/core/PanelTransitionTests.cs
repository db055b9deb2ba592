using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests.Ui;

public sealed class PanelTransitionTests : IDisposable
{
    private readonly PanelRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData(0, 1, 0.5)]
    [InlineData(1, 1, 0.25)]
    public void APanelFadesFasterOnHigherLayersAndOutAlways(int layer, int fades, double seconds)
    {
        rig.Add(new UIManage { panelId = 301, layer = layer, needAlphaAnim = fades });
        var panel = PanelRig.Show(301);
        var halves = new List<bool>();
        panel.OnLogicAnimHalfWay = halves.Add;
        rig.Shell.RunSeconds(seconds - 0.03);
        Assert.Equal(UIState.ShowAnim, panel.UIState);
        rig.Shell.RunSeconds(0.06);
        Assert.Equal(UIState.Show, panel.UIState);

        panel.UIState = UIState.HideAnim;
        rig.Shell.RunSeconds(0.22);
        Assert.Equal(UIState.HideAnim, panel.UIState);
        rig.Shell.RunSeconds(0.06);
        Assert.Equal(UIState.Hide, panel.UIState);
        Assert.Equal(0.0001f, panel.RootTran.Owner.GetComponent<CanvasGroup>()!.Alpha, 1e-6f);
        Assert.Equal([true, false], halves);
    }
}
