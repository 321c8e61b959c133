namespace Vorniks;

public sealed partial class GraphicsManager : Manager<GraphicsManager>
{
    public void LoadMonsterModels() { }
    public void LoadMonsterIcons() { }
}
