/*
 * Ties a button to a cooldown held by CDComponent. A click triggers the cooldown, CooldownTimer
 * advances it with the logic steps, and FrameUpdate reads the result to enable the button and fill
 * its bar.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Button that starts a cooldown and is disabled until it ends.</summary>
internal sealed class CooldownButton : Component, IFrameUpdate
{
    private const long OwnerId = 1;

    private CDInfo cooldown = null!;
    private Button button = null!;
    private PanelShape bar = null!;

    public static void Create(Component column, string name, long milliseconds)
    {
        var button = UiKit.Button(column, name);
        // The fields are filled right after the component is added, as FrameUpdate reads them
        // without null checks.
        var component = button.Owner.AddComponent<CooldownButton>();
        component.button = button;
        // Owner id and name together identify the cooldown; the click handler passes the same
        // pair.
        component.cooldown = CDComponent.Instance!.AddCDData(OwnerId, name, milliseconds)!;
        component.bar = UiKit.Progress(button, 1f);
        component.bar.UiRect.PlaceAlongEdge(new Vector2(0.5f, 0f), 6f, 12f, 40f);
        button.Clicked += () => CDComponent.Instance!.TriggerCD(OwnerId, name);
    }

    public void FrameUpdate()
    {
        button.IsInteractable = cooldown.Result;
        // The bar refills as time passes: with 750 of 3000 ms left it stands at 0.75.
        UiKit.SetProgress(bar, cooldown.Result ? 1f : 1f - ((float)cooldown.RemainCDLength / cooldown.Interval));
    }
}

/// <summary>Timer callback that updates all cooldowns once per logic step.</summary>
[Timer(Type)]
internal sealed class CooldownTimer : ATimer<CDComponent>
{
    public const int Type = 9102;

    protected override void Run(CDComponent? cooldowns) =>
        cooldowns?.FixedUpdate(Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame);
}
