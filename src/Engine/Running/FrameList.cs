namespace Vorniks.Engine;

/// <summary>The elements that take a step in every frame. Only running elements are listed, so hidden screens cost nothing.</summary>
sealed class FrameList(Call call)
{
    readonly List<SceneElement> elements = new(512);

    public void Add(SceneElement element)
    {
        if ((element.Listed & call) != 0) return;
        element.Listed |= call;
        elements.Add(element);
    }

    public void Run()
    {
        var kept = 0;
        var count = elements.Count;
        for (var i = 0; i < count; i++)
        {
            var element = elements[i];
            if (!element.IsRunning)
            {
                element.Listed &= ~call;
                continue;
            }
            if (kept != i) elements[kept] = element;
            kept++;
            element.Hear(call);
        }
        if (kept < count) elements.RemoveRange(kept, count - kept);
    }
}
