/*
 * Shows three ships and an asteroid as fragments that explode again and again. Open needs built
 * content; it starts the client services and creates one ExplodingModel per sample once they have
 * started. Each model then runs its own timer. Close releases the demolition pool, the battle
 * resources and the services.
 */
using System.Numerics;
using FleetClient.Gallery.Pages;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Ships of all sizes and an asteroid that are destroyed as in battles, repeatedly.</summary>
internal sealed class WrecksPage : GalleryPage
{
    /// <summary>
    /// Each entry has the model whose fragments are shown, the kind of resource, the effect of the
    /// blast, and the position on the x axis.
    /// </summary>
    private static readonly (string Model, ResPathTypeEnum Kind, string Blast, float Place)[] wreckSamples =
    [
        ("SP_Swift_001_Pre", ResPathTypeEnum.DemolitionSpaceship, "ShipExploision_SmallShipe_02_Pre", -130),
        ("SP_Anvil_001_Pre", ResPathTypeEnum.DemolitionSpaceship, "ShipExploision_MediiumShipe_02_Pre", -45),
        ("SP_Hive_001_Pre", ResPathTypeEnum.DemolitionSpaceship, "ShipExploision_MediiumShipe_02_Pre", 50),
        ("Asteroid_Iron_Pre", ResPathTypeEnum.DemolitionElement, "SP_Collision_ShipScratch_02_Pre", 135),
    ];

    private ClientServicesHost? shell;

    public override string Title => "Wrecks";

    public override int Order => 21;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 150, -260), new Vector3(0, -6, 0));
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(UiKit.Canvas("Notice", root.Transform));
            return;
        }

        shell = root.AddComponent<ClientServicesHost>();
        shell.Started += () =>
        {
            // Must come before the models are opened, since they get their effects and fragments
            // there.
            BattleResManager.Instance.Init(null);
            foreach (var (model, kind, blast, positionX) in wreckSamples)
            {
                var target = new SceneObject(model, root.Transform).AddComponent<ExplodingModel>();
                target.Transform.Position = new Vector3(positionX, 0, 0);
                target.Transform.Euler = new Vector3(0, 60, 0);
                target.Open(DemolitionMC.GetFragmentName(model), kind, blast);
            }
        };
    }

    public override void Close()
    {
        // The manager is not initialized if content is missing or the page closes before the
        // services have started. The pool is destroyed before the manager.
        if (BattleResManager.Instance.IsInit)
        {
            DemolitionPool.Instance.Destroy();
            BattleResManager.Instance.Destroy();
        }

        shell?.Stop();
        shell = null;
    }

    private sealed class ExplodingModel : Component, IFrameUpdate
    {
        private const float IntactSeconds = 1.5f;
        /// <summary>
        /// When the timer passes this, it returns to 0, and the next explosion follows after
        /// another IntactSeconds.
        /// </summary>
        private const float Round = 17f;

        private ParticleEffectComp? blast;
        private SceneObject? fragments;
        private float time;

        public void Open(string wreckName, ResPathTypeEnum kind, string effectName)
        {
            blast = new ParticleEffectComp(Transform, false, effectName, ResPathTypeEnum.BattleMisc);
            // The fragments come from the shared pool, so OnDestroyed leaves them alone and Close
            // clears the pool. Without fragments only the blast is shown.
            fragments = DemolitionPool.Instance.GetDemolition(wreckName, kind);
            fragments?.Transform.SetParentAndReset(Transform);
        }

        public void FrameUpdate()
        {
            // Remembers the state before the timer moves on, so the explosion starts in just one
            // frame per round. From 1.49 a step of 0.02 gives 1.51 and triggers it; in the next
            // frame isIntact is already false.
            var isIntact = time < IntactSeconds;
            time += Clock.Delta;
            if (isIntact && time >= IntactSeconds)
            {
                blast?.Play();
                fragments?.GetComponent<DemolitionEffect>()?.Explosion(null, isTest: true);
                fragments?.GetComponent<DemolitionDebris>()?.Emit();
            }
            else if (time > Round)
            {
                time = 0f;
            }
        }

        protected override void OnDestroyed() => blast?.Destroy();
    }
}
