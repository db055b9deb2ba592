/*
 * Battlefield element fixed to type Orv_Aerolite, created by LSMElementManager when due.
 */
using PB;

namespace FleetClient;

public sealed class LSMAerolite(int entityId) : LSMElement(entityId, EntityType.Orv_Aerolite);
