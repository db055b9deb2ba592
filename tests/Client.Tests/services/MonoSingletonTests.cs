using FleetEngine;

namespace FleetClient.Tests;

public sealed class MonoSingletonTests
{
    [Fact]
    public void MonoSingletonIsFoundOrCreatedUntilTheApplicationQuits()
    {
        Assert.Null(Radio.Instance);
        using var host = TestHost.Create();
        var ship = new SceneObject("Ship");
        var radio = Radio.Instance!;
        Assert.Same(radio, Radio.Instance);
        Assert.Equal(("Bridge", "Ship", 1), (radio.Owner.Name, radio.Transform.Parent!.Name, radio.Obtained));
        Assert.Same(ship, radio.Transform.Parent.Owner);

        radio.Dispose();
        host.RunFrames();
        var placed = new SceneObject("elsewhere").AddComponent<Radio>();
        Assert.Same(placed, Radio.Instance);

        App.Quit();
        host.RunFrames(2);
        Assert.Null(Radio.Instance);
    }

    [MonoSingletonPath("Ship/Bridge")]
    private sealed class Radio : MonoSingleton<Radio>
    {
        public int Obtained { get; private set; }

        public override void OnSingletonInit() => Obtained++;
    }
}
