/*
 * Points from the screen border to a planet and selects it when clicked. Two switches decide
 * whether it shows: the remaining resources set the base class's visible flag through SetGoActive,
 * and the planet's place on or off the screen sets only the object's active state. The owning
 * collection updates only items whose flag is set, so a depleted planet's arrow rests until an
 * element update raises the count again.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Arrow to a planet outside the screen that has rare resources left.</summary>
public sealed class DElementDirIcon : UIFollow3DInsideScreenItemBase
{
    private readonly DungeonPlanet m_dungeonPlant;
    private readonly int entityId;
    private readonly DungeonElement m_config;
    private readonly NamedSpriteImage icon;
    private readonly ButtonCus? button;

    public DElementDirIcon(SceneObject go, DungeonPlanet planet, DungeonElement config) : base(go)
    {
        (m_dungeonPlant, entityId, m_config) = (planet, planet.m_entityId, config);
        var widgets = go.GetComponent<UIReference>();
        SetDirTran(widgets.Find<UiRect>("Diretion"));
        icon = new NamedSpriteImage(widgets.Find<ImageCus>("Icon"));
        icon.ShowIcon(PlanetResource.GetIcon(config));
        // Qualities count from 1 and sprites from 0, so quality 3 takes sprite 2.
        widgets.Find<ImageCus>("Quality")?.SwapSpriteByIndex(PlanetResource.GetQuality(config) - 1);
        widgets.Find<UiRect>("VFX")?.Owner.Active = true;
        button = widgets.Find<ButtonCus>("Click");
        button?.Clicked += OnClick;
        MapEvents.ElementUpdated.Listen(OnElementUpdate);
        // Sets the first visibility; without this call the arrow would stay out of updates until
        // the planet's next event.
        OnElementUpdate(entityId);
    }

    public override Vector3 GetTargetVector3() => m_dungeonPlant.Position;

    public override void Destroy()
    {
        MapEvents.ElementUpdated.Listen(OnElementUpdate, isAdd: false);
        button?.Clicked -= OnClick;
        icon.Destroy();
        EngineObject.Destroy(m_rootGo);
    }

    /// <summary>
    /// Bypasses SetGoActive so that Visible stays true; otherwise the collection would stop calling
    /// Update and the arrow couldn't return once the planet leaves the screen.
    /// </summary>
    protected override void Inside() => m_rootGo.Active = false;

    protected override void Outside(Vector2 hudPosition) => m_rootGo.Active = true;

    private void OnElementUpdate(int updatedId)
    {
        if (updatedId == entityId)
        {
            SetGoActive(PlanetResource.CountRemaining(m_config, m_dungeonPlant.DungeonMapElement) > 0);
        }
    }

    private void OnClick() => InnerMap.Select(entityId);
}
