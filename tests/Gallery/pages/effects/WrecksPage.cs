using System.Numerics;
using FleetClient.Gallery.Pages;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Ships of all sizes and an asteroid that are destroyed as in battles, repeatedly.</summary>
internal sealed class WrecksPage : GalleryPage
{
    private static readonly (string Model, ResPathTypeEnum Kind, string Blast, float Place)[] victims =
    [
        ("SP_Swift_001_Pre", ResPathTypeEnum.DemolitionSpaceship, "ShipExploision_SmallShipe_02_Pre", -130),
        ("SP_Anvil_001_Pre", ResPathTypeEnum.DemolitionSpaceship, "ShipExploision_MediiumShipe_02_Pre", -45),
        ("SP_Hive_001_Pre", ResPathTypeEnum.DemolitionSpaceship, "ShipExploision_MediiumShipe_02_Pre", 50),
        ("Asteroid_Iron_Pre", ResPathTypeEnum.DemolitionElement, "SP_Collision_ShipScratch_02_Pre", 135),
    ];

    private ClientShell? shell;

    public override string Title => "Wrecks";

    public override int Order => 21;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 150, -260), new Vector3(0, -6, 0));
        if (!ClientShell.HasContent)
        {
            ClientShell.AskForContent(UiKit.Canvas("Notice", root.Transform));
            return;
        }

        shell = root.AddComponent<ClientShell>();
        shell.Started += () =>
        {
            BattleResManager.Instance.Init(null);
            foreach (var (model, kind, blast, place) in victims)
            {
                var victim = new SceneObject(model, root.Transform).AddComponent<Victim>();
                victim.Transform.Position = new Vector3(place, 0, 0);
                victim.Transform.Euler = new Vector3(0, 60, 0);
                victim.Open(DemolitionMC.FragmentNameOf(model), kind, blast);
            }
        };
    }

    public override void Close()
    {
        if (BattleResManager.Instance.IsInit)
        {
            DemolitionPool.Instance.Destroy();
            BattleResManager.Instance.Destroy();
        }

        shell?.Stop();
        shell = null;
    }

    private sealed class Victim : Component, IFrameUpdate
    {
        private const float Whole = 1.5f;
        private const float Round = 17f;

        private ParticleEffectComp? blast;
        private SceneObject? pieces;
        private float time;

        public void Open(string wreck, ResPathTypeEnum kind, string effect)
        {
            blast = new ParticleEffectComp(Transform, false, effect, ResPathTypeEnum.BattleMisc);
            pieces = DemolitionPool.Instance.GetDemolition(wreck, kind);
            pieces?.Transform.SetParentAndReset(Transform);
        }

        public void FrameUpdate()
        {
            var isWhole = time < Whole;
            time += Clock.Delta;
            if (isWhole && time >= Whole)
            {
                blast?.Play();
                pieces?.GetComponent<DemolitionEffect>()?.Explosion(null, isTest: true);
                pieces?.GetComponent<DemolitionDebris>()?.Emit();
            }
            else if (time > Round)
            {
                time = 0f;
            }
        }

        protected override void OnDestroyed() => blast?.Destroy();
    }
}
