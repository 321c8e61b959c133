namespace Vorniks;

partial class GameplayScene
{
    public readonly List<ModalWindow> modalWindowList = [];

    public void AddModalWindow(ModalWindow window) => modalWindowList.Add(window);

    public void DestroyModalWindow(ModalWindow window)
    {
        modalWindowList.Remove(window);
        window.Object.Destroy();
    }
}
