using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Button that starts a cooldown and is disabled until it ends.</summary>
internal sealed class CooldownButton : Component, IFrameUpdate
{
    private const long OwnerId = 1;

    private CDInfo info = null!;
    private Button button = null!;
    private PanelShape bar = null!;

    public static void Create(Component column, string name, long milliseconds)
    {
        var button = UiKit.Button(column, name);
        var own = button.Owner.AddComponent<CooldownButton>();
        own.button = button;
        own.info = CDComponent.Instance!.AddCDData(OwnerId, name, milliseconds)!;
        own.bar = UiKit.Progress(button, 1f);
        own.bar.UiRect.PlaceAlongEdge(new Vector2(0.5f, 0f), 6f, 12f, 40f);
        button.Clicked += () => CDComponent.Instance!.TriggerCD(OwnerId, name);
    }

    public void FrameUpdate()
    {
        button.IsInteractable = info.Result;
        UiKit.SetProgress(bar, info.Result ? 1f : 1f - ((float)info.RemainCDLength / info.Interval));
    }
}

/// <summary>Timer callback that updates all cooldowns once per logic step.</summary>
[Timer(Type)]
internal sealed class CooldownStep : ATimer<CDComponent>
{
    public const int Type = 9102;

    protected override void Run(CDComponent? cooldowns) =>
        cooldowns?.FixedUpdate(Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame);
}
