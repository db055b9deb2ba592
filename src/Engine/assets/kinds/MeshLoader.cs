/*
 * Parses a mesh file's JSON in Prepare, then builds the mesh from it in CreateAsset.
 */
namespace FleetEngine;

internal sealed class MeshLoader() : AssetLoader<MeshSource, Mesh>(".mesh")
{
    public override MeshSource Prepare(AssetFile file) => JsonDataReader.Read<MeshSource>(file.ReadBytes(), file);

    public override Mesh CreateAsset(AssetFile file, MeshSource prepared) => prepared.BuildMesh(file.Name);
}
