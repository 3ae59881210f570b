using R3;
using Vorna.Engine;

namespace VornaFigure;

/// <summary>Keeps all figures of a stage in the order in which they were published.</summary>
public sealed class DFigurePublisher<FIGURE> where FIGURE : IFigure
{
    public List<FIGURE> Figures { get; } = [];

    public DFigurePublisher(MessageBroker broker) => broker.Receive<FIGURE>().Subscribe(Figures.Add);
}
