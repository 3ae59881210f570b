namespace VornaFigure;

/// <summary>Sums up the figures of a stage, anew each time it is asked.</summary>
public abstract class DFigureManager<FIGURE, RESULT>(DFigurePublisher<FIGURE> publisher) where FIGURE : IFigure
{
    public RESULT Get() => Process();
    protected abstract RESULT Process();

    public IEnumerable<T> GetFigures<T>() where T : FIGURE => publisher.Figures.OfType<T>();

    /// <summary>The one figure of a kind that comes at most once a stage; an empty one if it never came.</summary>
    public T GetFigure<T>() where T : FIGURE, new() => GetFigures<T>().FirstOrDefault() ?? new T();
}
